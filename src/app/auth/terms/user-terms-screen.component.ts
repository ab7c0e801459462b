import { HttpClient } from '@angular/common/http';
import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { catchError, EMPTY } from 'rxjs';
import { links } from '../../../environments/links';
import { Browser } from '../../platform/browser';
import { HeaderComponent } from '../../shared/header/header.component';

export const Terms = { privacy: 1, conditions: 2, promotions: 3 } as const;
export type Terms = (typeof Terms)[keyof typeof Terms];

export const TERMS_TITLES: Readonly<Record<Terms, string>> = {
  1: 'Política de privacidad',
  2: 'Términos y condiciones',
  3: 'Promociones y novedades',
};

/** Role with which the screen closes when the customer accepts; going back leaves the consent as it was. */
export const ACCEPTED = 'accepted';

/** Shows the legal text for one of the consents. */
@Component({
  selector: 'app-user-terms-screen',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  templateUrl: './user-terms-screen.component.html',
  styleUrl: './user-terms-screen.component.scss',
  // so that the styles reach the markup of the texts
  encapsulation: ViewEncapsulation.None,
  host: { class: 'ion-page' },
})
export class UserTermsScreenComponent {
  readonly typeSelectTerm = input.required<Terms>();

  protected readonly modals = inject(ModalController);
  private readonly browser = inject(Browser);
  private readonly texts = toSignal(
    inject(HttpClient)
      .get<{ politica: string; tyc: string }>('assets/json/politicas-tyc.json')
      .pipe(catchError(() => EMPTY)),
  );

  protected readonly Terms = Terms;
  protected readonly title = computed(() => TERMS_TITLES[this.typeSelectTerm()]);
  protected readonly text = computed(() =>
    this.typeSelectTerm() === Terms.privacy ? this.texts()?.politica : this.texts()?.tyc,
  );
  protected readonly transparencySite = new URL(links.transparencySite).host;

  protected accept(): void {
    void this.modals.dismiss(undefined, ACCEPTED);
  }

  protected openTransparencySite(): void {
    void this.browser.openInside(links.transparencySite);
  }
}
