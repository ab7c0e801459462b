import { computed, inject, Signal } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';

const HOME_NETWORK = `/${MainRoutes.gestionhogar}`;

/** Page to which back leads: the home network when the customer has just come from there, else `page`. */
export function backOrHomeNetwork(page: string): Signal<string> {
  const { lastSuccessfulNavigation } = inject(Router);
  return computed(() => {
    const before = lastSuccessfulNavigation()?.previousNavigation?.finalUrl?.toString();
    return before === HOME_NETWORK ? HOME_NETWORK : page;
  });
}
