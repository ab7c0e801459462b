import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { environment } from '../../../environments/environment';
import { links } from '../../../environments/links';
import { MainRoutes } from '../../core/constants/main-routes';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ACCESS_NOTE, campaignName, PARTNER_WINDOW } from './amazon-campaign';
import { amazonEvents } from './amazon-events';
import { AmazonPromoComponent } from './amazon-promo.component';

const { whatsappSite } = links;
const CANCELLATION = `${whatsappSite}/send?phone=${environment.supportPhone}&text=${encodeURIComponent(
  '¡Hola! me gustaria cancelar mi suscripción a Amazon Prime Video. ¿Me ayudas? ',
)}`;

/** Says that the line has the partner's video, or will have it within a day. */
@Component({
  selector: 'app-amazon-suscriber',
  imports: [AmazonPromoComponent, HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Amazon Prime Video" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page">
        <app-amazon-promo
          [duration]="isNew() ? '' : duration()"
          [imageUrl]="imageUrl()"
          [notes]="notes()"
          (asked)="goAmazonTyCSuscr()"
        >
          <ng-container heading>¡Ya estás suscrito!</ng-container>
        </app-amazon-promo>
      </main>
    </ion-content>
    @if (!isNew()) {
      <ion-footer>
        <div class="mz-actions">
          <ion-button fill="outline" (click)="onCancelSuscr()">CANCELAR SUSCRIPCIÓN</ion-button>
        </div>
      </ion-footer>
    }
  `,
  host: { class: 'ion-page' },
})
export class AmazonSuscriberPage implements OnInit {
  /** True while the partner still activates the video; from the route's data. */
  readonly isNew = input(false);
  readonly duration = input<string>();
  readonly amount = input<string>();
  readonly imageUrl = input<string>();

  private readonly nav = inject(NavController);
  private readonly links = inject(LinkOpenerService);
  private readonly tell = amazonEvents();
  private readonly tellPlainly = amazonEvents({ isPlain: true });
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly notes = computed(() =>
    this.isNew()
      ? [
          'Te llegará un correo de Amazon con la confirmación de tu suscripción.',
          'Verás reflejada aquí tu suscripción en máximo 24 horas.',
          ACCESS_NOTE,
        ]
      : [
          ...(this.amount()
            ? [
                `Al término de la promoción mantendrás la suscripción pagando ${this.amount()} al mes en tu recibo ${this.product ? campaignName(this.product) : ''}.`,
              ]
            : []),
          'Podrás desafiliarte directamente en el APP antes de la renovación de tu suscripción.',
          ACCESS_NOTE,
        ],
  );
  private readonly label = computed(() =>
    this.isNew() ? 'Pantalla terminar flujo' : 'Ya estas suscrito',
  );

  ngOnInit(): void {
    void this.tell('view', this.label());
  }

  protected goAmazonTyCSuscr(): void {
    void this.tell('click', `¿Tienes dudas?- ${this.label()}`);
    void this.nav.navigateForward(`/${MainRoutes.assistance}/assistance-question`);
  }

  /** Leads to an adviser, who ends the subscription. */
  protected onCancelSuscr(): void {
    void this.tellPlainly('click', 'Cancelar Suscripcion');
    this.links.openInside(CANCELLATION, PARTNER_WINDOW);
  }
}
