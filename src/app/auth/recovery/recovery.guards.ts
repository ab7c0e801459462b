import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { FlowStateStore, RecoverFlowState } from '../flow-state.store';
import { RECOVERY } from './recoveries';

const inPlace = (url: string) =>
  new RedirectCommand(inject(Router).parseUrl(url), { replaceUrl: true });

/** Opens a page only when an earlier one has stored the `field` that it needs. */
export const recordGuard =
  (field: keyof RecoverFlowState = 'documentNumber'): CanActivateFn =>
  () =>
    !!inject(FlowStateStore).state?.[field] || inPlace(MainRoutes.onboarding_tobe);

/** Opens a page only after the code of its recovery was accepted. */
export const acceptedGuard: CanActivateFn = () =>
  inject(FlowStateStore).state?.acceptedFor === inject(RECOVERY).flow ||
  inPlace(MainRoutes.onboarding_tobe);

/** Opens the lock or the captcha in place of the page, when the customer has asked for too many codes. */
export const captchaFirst: CanActivateFn = () => {
  const user = { document: inject(FlowStateStore).state };
  const authToBeService = inject(AuthToBeService);
  const { blocked, captcha } = inject(RECOVERY).pages;
  if (authToBeService.isUserLocked(user)) return inPlace(`${authRoutes.login}/${blocked}`);
  return !authToBeService.needsCaptcha(user) || inPlace(`${authRoutes.login}/${captcha}`);
};

/** Opens the step in `toPasswordStep`, once: a captcha and the change of the e-mail address lead back to it. */
export const resumeStep: CanActivateFn = () => {
  const flowState = inject(FlowStateStore);
  const step = flowState.state?.toPasswordStep;
  if (!step) return true;
  flowState.toPasswordFlowStep('');
  return inPlace(`${authRoutes.login}/password-recover/flow/${step}`);
};
