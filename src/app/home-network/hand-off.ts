import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TicketId } from '../assistance/tickets/ticket-records';
import { MainRoutes } from '../core/constants/main-routes';

export const HOME_NETWORK = `/${MainRoutes.gestionhogar}`;

/** An adviser takes over, in place of the page; `null` where there is no ticket to hand over. */
export function handOff(): (ticketId: TicketId | null, useCase: string) => Promise<boolean> {
  const nav = inject(NavController);
  return (ticketId, useCase) =>
    nav.navigateForward(
      `${HOME_NETWORK}/autogestion-whatsapp/${encodeURIComponent(String(ticketId))}/${useCase}`,
      { replaceUrl: true },
    );
}
