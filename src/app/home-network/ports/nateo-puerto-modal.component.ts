import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { RouterService } from '../../core/navigation/router.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { HOME_NETWORK } from '../hand-off';
import { FIRM, oneSheet } from '../one-sheet';

/** Warns the customer of the risks of an open port before the page of the rules opens. */
@Component({
  selector: 'app-nateo-puerto-modal',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/quorvandix/autogestion-hogar/reset-factory/router-incognito.svg"
      heading="¿Seguro que quieres realizar un nateo de puertos?"
    >
      <app-header title="Nateo de puertos" [backTo]="null" (back)="close()" />
      <div class="risks" tabindex="0">
        <p>
          Al realizar el nateo de puertos se vinculará nuestra red con una red privada no
          administrada, por lo cual debes tomar en cuenta que:
        </p>
        <ul>
          <li>
            Podría haber una exposición involuntaria de servicios de tu ordenador por lo que se debe
            estar seguro de los puertos que se abren.
          </li>
          <li>
            Por precaución, deberás mantener sus equipos actualizados, monitorear tu red, y tener
            autenticaciones seguras como doble factor, ya que tu red estará expuesta a la internet
          </li>
        </ul>
      </div>
      <!-- below the text, not in the footer: a small phone shows the risks first -->
      <div class="mz-actions" data-two>
        <ion-button fill="outline" (click)="close()">Cancelar</ion-button>
        <ion-button (click)="goOn()">Continuar</ion-button>
      </div>
    </app-result>
  `,
  styles: `
    .risks {
      display: grid;
      gap: var(--mz-3);
      text-align: start;
    }

    .mz-actions {
      padding: var(--mz-4) 0 0;
    }

    ul {
      display: grid;
      gap: var(--mz-2);
      padding-inline-start: var(--mz-5);
      list-style: disc;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NateoPuertoModalComponent {
  private readonly modals = inject(ModalController);
  private readonly navigation = inject(RouterService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private isOver = false;

  constructor() {
    onBackKey(() => this.close(), { inSheet: true });
    this.tagFirebase.setFirebaseAnalytics('nateo_p1_view');
  }

  protected close(): void {
    void this.end();
  }

  protected async goOn(): Promise<void> {
    if (this.isOver) return;
    this.tagFirebase.setFirebaseAnalytics('nateo_p1_continuar_click');
    await this.end(); // closed first, because a suspended home gets a sheet of its own
    await this.navigation.navigateValidatingSuspension(
      [`${HOME_NETWORK}/nateo-puertos-inicio`],
      'nateo-puertos-inicio',
    );
  }

  /** Closes the warning, once: a second call would close the sheet below it. */
  private async end(): Promise<void> {
    if (this.isOver) return;
    this.isOver = true;
    await this.modals.dismiss();
  }
}

/** Opens the warning, which leads on to the rules by itself. */
export function portWarning(): () => Promise<unknown> {
  const open = oneSheet();
  return () => open('Nateo de puertos', NateoPuertoModalComponent, {}, FIRM);
}
