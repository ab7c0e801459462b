import { Routes } from '@angular/router';

export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./menu-burguer.page').then((m) => m.MenuBurguerPage),
  },
  {
    path: 'manage-profile',
    loadComponent: () => import('./manage-profile.page').then((m) => m.ManageProfilePage),
  },
] satisfies Routes;
