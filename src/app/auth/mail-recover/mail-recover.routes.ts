import { acceptedGuard, recordGuard } from '../recovery/recovery.guards';
import { recoveryRoutes } from '../recovery/recovery.routes';

/** Pages to change the e-mail address, for customers who cannot read the mails with their codes. */
export default recoveryRoutes('mail', [
  {
    path: 'step-1',
    canActivate: [recordGuard('currentEmail')],
    loadComponent: () => import('./new-address.page').then((m) => m.NewAddressPage),
  },
  {
    path: 'step-3',
    canActivate: [acceptedGuard],
    loadComponent: () => import('./address-changed.page').then((m) => m.AddressChangedPage),
  },
  {
    path: 'existingMail',
    canActivate: [recordGuard('emailToUpdate')],
    loadComponent: () => import('./existing-mail.page').then((m) => m.ExistingMailPage),
  },
  {
    path: 'blacklist',
    canActivate: [recordGuard('emailToUpdate')],
    loadComponent: () => import('./blacklist.page').then((m) => m.BlacklistPage),
  },
  { path: '', pathMatch: 'full', redirectTo: 'step-1' },
]);
