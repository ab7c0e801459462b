import { inject } from '@angular/core';
import { MainRoutes } from '../constants/main-routes';
import { HostedPageService } from '../links/hosted-page.service';
import { SendingService } from '../sending.service';

/**
 * Returns a function that names the page with which a start ends. This is the home, or once a page that tells the
 * customer about a payment or an order, if the phone has ended the app meanwhile.
 */
export function firstPage(): () => string {
  const { externalUrl } = inject(HostedPageService);
  const sending = inject(SendingService);
  return () => {
    if (externalUrl.current?.payment !== 'sent') return sending.takeFirstPage();
    sending.waitForReader();
    return MainRoutes.payment;
  };
}
