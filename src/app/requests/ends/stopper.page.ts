import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { overduePayment } from '../../core/debts/overdue-payment';
import { goHome } from '../../core/go-home';
import { isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { MENU, REGISTERED_REQUESTS } from '../addresses';
import { StopperAddress, StopperAnalyticsService } from './stopper-analytics.service';
import { stopperWords } from './stopper-words';
import { stopperOf, stopperOrigin, StopperTarget } from './stoppers';

/** Tells why a request or an offer cannot go on, and what the customer can do about it. */
@Component({
  selector: 'app-assistance-request-stopper-screen',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      [picture]="picture ?? ''"
      [heading]="stopper?.heading ?? ''"
      [lines]="stopper?.lines ?? []"
      [attentionCode]="stopper?.hasCode ? address.uniqueCode : ''"
    >
      <app-header [title]="title" [backTo]="back" />
      @for (button of stopper?.buttons; track button.to) {
        <ng-container ngProjectAs="ion-button">
          <ion-button [fill]="$first ? 'solid' : 'outline'" (click)="follow(button.to)">
            {{ button.label }}
          </ion-button>
        </ng-container>
      }
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RequestStopperPage {
  private readonly payOverdue = overduePayment();
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly analytics = inject(StopperAnalyticsService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly productService = inject(ProductService);
  private readonly goHome = goHome();

  protected readonly address = inject(ActivatedRoute).snapshot.params as StopperAddress;
  protected readonly stopper = stopperOf(
    this.address.pendingType,
    this.address.cancellationType,
    this.address.uniqueCode,
  );
  private readonly isOutOfDays = this.address.pendingType === 'complete_days_suspension';
  protected readonly title = this.isOutOfDays
    ? 'Suspender servicio'
    : stopperOrigin(this.address.cancellationType).title;
  protected readonly back = this.isOutOfDays ? MENU : `/${MainRoutes.home}`;
  protected readonly picture =
    this.stopper &&
    (this.stopper.isPlanChange
      ? 'assets/icon/svg/ico_stopper_benefits.svg'
      : 'assets/icon/ico stopper suspension.svg');

  constructor() {
    this.analytics.view(this.address);
  }

  protected follow(target: StopperTarget): void {
    this.analytics.tap(target, this.address);
    if (target === 'home') void this.goHome();
    if (target === 'menu')
      void this.nav.navigateForward(this.back, {
        replaceUrl: true,
        animationDirection: 'back',
      });
    if (target === 'pay') void this.payOverdue();
    if (target === 'assistant') this.askAssistant();
    if (target === 'requests') void this.router.navigate([...REGISTERED_REQUESTS]);
  }

  private askAssistant(): void {
    const isMobile = isMobileProduct(this.productService.selectedProduct.current);
    const { subject } = stopperWords(this.address.cancellationType);
    this.chatbotService.setMessageData(
      WhatsappMessageTexts[`${subject}_${isMobile ? 'MOBILE' : 'HOME'}`],
    );
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }
}
