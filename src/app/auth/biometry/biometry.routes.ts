import { Routes } from '@angular/router';
import { BiometricFlow } from '../biometric-records';

const FLOWS: readonly BiometricFlow[] = ['disney', 'zunfo'];

const loadComponent = () => import('./biometria-inicial.page').then((m) => m.BiometriaInicialPage);

/** Pages of the check: one for each offer that asks for it, and each page from which it does. */
export default [
  ...FLOWS.flatMap((flow) =>
    [flow, `${flow}/:entrypoint`].map((path) => ({ path, loadComponent, data: { flow } })),
  ),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
