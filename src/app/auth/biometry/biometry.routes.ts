import { Routes } from '@angular/router';
import { BiometricFlow } from '../biometric-records';

const FLOWS: readonly BiometricFlow[] = ['disney', 'zunfo'];

const loadComponent = () => import('./biometria-inicial.page').then((m) => m.BiometriaInicialPage);

/** By the offer that asks for the check, and the page from which it does. */
export default [
  ...FLOWS.flatMap((flow) =>
    [flow, `${flow}/:entrypoint`].map((path) => ({ path, loadComponent, data: { flow } })),
  ),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
