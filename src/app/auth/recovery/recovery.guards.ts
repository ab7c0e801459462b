import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';
import { authRoutes } from '../auth-routes';
import { FlowStateStore, RecoverFlowState } from '../flow-state.store';

const inPlace = (url: string) =>
  new RedirectCommand(inject(Router).parseUrl(url), { replaceUrl: true });

/** Opens a page only when the pages before it have left what it needs. */
export const recordGuard =
  (field: keyof RecoverFlowState = 'documentNumber'): CanActivateFn =>
  () =>
    !!inject(FlowStateStore).state?.[field] || inPlace(MainRoutes.onboarding_tobe);

/** A captcha and the change of address lead back to a step. It is followed once, and sends nothing. */
export const resumeStep: CanActivateFn = () => {
  const flowState = inject(FlowStateStore);
  const step = flowState.state?.toPasswordStep;
  if (!step) return true;
  flowState.toPasswordFlowStep('');
  return inPlace(`${authRoutes.login}/password-recover/flow/${step}`);
};
