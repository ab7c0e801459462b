import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** The way from a notice about a debt to its payment. */
@Injectable({ providedIn: 'root' })
export class DebtPaymentService {
  private readonly router = inject(Router);

  /** Opens the payment of what the selected product owes. */
  payDebts(): void {
    void this.router.navigateByUrl('/intranet/up-to-date');
  }
}
