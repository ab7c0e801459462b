import { Component, computed, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { rowOf } from '../../core/row-of';

interface Origin {
  title: string;
  /** As analytics name the page and its button. */
  view: string;
  tap: string;
}

const ORIGINS: Readonly<Record<string, Origin>> = {
  suspension: { title: 'Suspensión', view: 'Suspension', tap: 'Suspension' },
  cancellation: { title: 'Baja de mi servicio', view: 'Baja', tap: 'Baja' },
};
const OTHER: Origin = { title: 'Solicitudes', view: 'Baja', tap: '' };

/** The line runs on a technology for which nothing can be ordered here. */
@Component({
  selector: 'app-assistance-request-old-tech-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/old_tech_error.svg"
      heading="Por ahora no podemos atender tu solicitud"
      [lines]="['Ingresa a nuestra asistencia virtual para brindarle para mayor información']"
    >
      <app-header
        [title]="origin().title"
        [image]="origin().title === 'Tienda' ? 'assets/icon/tienda_icon_2.svg' : ''"
        [backTo]="back()"
        [quiet]="!isOfStore()"
      />
      <ion-button (click)="goWhatsapp()">Ir a la asistencia</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class OldTechnologyPage implements OnInit {
  /** Route parameter: the request that was refused, or "store". */
  readonly type = input.required<string>();
  /** Set by the store's route. */
  readonly isOfStore = input(false);

  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly productService = inject(ProductService);

  protected readonly origin = computed(() => {
    if (!this.isOfStore()) return rowOf(ORIGINS, this.type()) ?? OTHER;
    const title = this.type() === 'store' ? 'Tienda' : 'Solicitudes de mi tienda';
    return { title, view: 'Migracion', tap: 'Migracion' };
  });
  protected readonly back = computed(
    () => `/${this.isOfStore() ? MainRoutes.store : 'extranet/assistance-request-options'}`,
  );

  ngOnInit(): void {
    // spelt so in the reports
    void this.analytics.report({ firebaseFlow: 'vire_error_tecnologia_antigua_suspension' });
    this.tell('pageview', 'view', 'No podemos atender tu solicitud', this.origin().view);
  }

  protected goWhatsapp(): void {
    if (this.type() === 'suspension')
      void this.analytics.report({ firebaseFlow: 'suspension_click_ir_whatsapp_tecnologia' });
    const label = 'No podemos atender solicitud - ir a whatsapp';
    this.tell('Regulatorio', 'click', label, this.origin().tap);
    this.chatbotService.setMessageData(WhatsappMessageTexts.ASSISTANCE_SEGMENT);
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }

  private tell(category: string, action: string, label: string, dimension4: string): void {
    const dimension8 = getOriginSystem(this.productService.selectedProduct.current);
    void this.analytics.report({ gtm: [category, action, label, { dimension4, dimension8 }] });
  }
}
