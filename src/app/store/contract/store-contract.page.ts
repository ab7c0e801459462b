import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../core/constants/main-routes';
import { StoreRoutes } from '../../core/constants/routes';
import { goHome } from '../../core/go-home';
import { TermsService } from '../../core/terms.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { isPartnerTerms, termsPage } from './terms-pages';

/** Where "Cancelar" leads back to the page that asked; all others ask on the purchase's summary. */
const ASKED_BELOW = ['upselling-postpago', 'upselling', 'package-postpago'];

/** Terms of a purchase. The page that opened it hears the answer. */
@Component({
  selector: 'app-store-contract',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      [address]="address()"
      [acceptLabel]="isPartner() ? 'Entendido' : 'Aceptar'"
      [rejectLabel]="isPartner() ? '' : 'Cancelar'"
      (answered)="$event ? onAcceptContract() : onRejectContract()"
    />
  `,
  host: { class: 'ion-page' },
})
export class StoreContractPage {
  readonly type = input.required<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly terms = inject(TermsService);
  private readonly goHome = goHome();

  protected readonly address = computed(() => termsPage(this.type()));
  protected readonly isPartner = computed(() => isPartnerTerms(this.type()));

  protected onAcceptContract(): void {
    this.terms.answer(true);
    void this.goBack();
  }

  protected onRejectContract(): void {
    this.terms.answer(false);
    if (ASKED_BELOW.includes(this.type())) void this.goBack();
    else void this.router.navigate([MainRoutes.store, StoreRoutes.summary, this.type()]);
  }

  private async goBack(): Promise<void> {
    if (!(await this.nav.pop())) await this.goHome();
  }
}
