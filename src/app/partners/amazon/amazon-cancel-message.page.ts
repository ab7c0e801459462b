import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { partnerSites } from '../../../environments/partners';
import { goHome } from '../../core/go-home';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { PARTNER_WINDOW } from './amazon-campaign';
import { amazonEvents } from './amazon-events';

/** Says that the subscription has ended. The link that led here tells until when the video still works. */
@Component({
  selector: 'app-amazon-cancel-message',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/amazon_cancel_person.svg"
      heading="Tu suscripción a Amazon Prime Video ha sido cancelada"
    >
      <app-header title="Amazon Prime Video" backTo="/intranet/summary" />
      <p class="mz-lead">{{ message() }}</p>
      <button class="mz-link" (click)="onNavigateToPrimeVideo()">Ir a Prime Video</button>
      <ion-button (click)="onNavigateHome()">VOLVER</ion-button>
    </app-result>
  `,
  styles: `
    .mz-link {
      align-self: center;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class AmazonCancelMessagePage implements OnInit {
  readonly message = input<string>();
  /** Query parameter: with "1" the video works until the end of the month. */
  readonly typepages = input<string>();

  private readonly links = inject(LinkOpenerService);
  private readonly tell = amazonEvents({ isPlain: true });
  private readonly goHome = goHome();

  ngOnInit(): void {
    const until = this.typepages() === '1' ? 'mismo mes' : '3 meses';
    void this.tell('view', `Puedes seguir disfrutando ${until}`);
  }

  protected onNavigateToPrimeVideo(): void {
    this.links.openInside(partnerSites.video, PARTNER_WINDOW);
  }

  protected onNavigateHome(): void {
    void this.goHome();
  }
}
