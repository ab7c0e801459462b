import { Routes } from '@angular/router';
import { BiometricFlow } from '../biometric-records';

const FLOWS: readonly BiometricFlow[] = ['disney', 'zunfo'];

const loadComponent = () => import('./biometria-inicial.page').then((m) => m.BiometriaInicialPage);

/** Pages of the identity check. Each offer has one; `entrypoint` names the page from which it was opened. */
export default [
  ...FLOWS.flatMap((flow) =>
    [flow, `${flow}/:entrypoint`].map((path) => ({ path, loadComponent, data: { flow } })),
  ),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
