import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { defer, Observable, Subscription, takeUntil, tap } from 'rxjs';
import { BiometricValidationService } from '../../auth/biometric-validation.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { isHandled } from '../../core/api/handled-error';
import { recordReply } from '../../core/api/record-reply';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { ContentService } from '../../core/content.service';
import { EmailCodeLimiter } from '../../core/email-code-limiter';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { StorageService } from '../../core/storage/storage.service';
import { contentPicture } from '../../shared/content-picture';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { blockNotice } from '../codes/block-notice';
import { benefitCodes } from '../codes/code-flow';
import { EmailCodeComponent, EmailCodeEvent } from '../codes/email-code.component';
import { EmailCodeService } from '../codes/email-code.service';
import { DisneyConfirmationComponent } from './benefit-confirmation.component';
import { benefitEvents, plainTime } from './benefit-events';
import { BenefitService } from './benefit.service';
import { offerOf } from './disney-offers';
import { DisneyFormComponent } from './offer-step.component';
import { Benefit } from './subscriber-info';

type Step = { name: 'offer' | 'code' } | { name: 'end'; benefit: Benefit; isFresh: boolean };

/** What analytics learn of a failure. */
const FAILURES = {
  p1: { detail: 'suscribe info error', origin: 'p1', description: 'suscribe_info_error' },
  p2: { detail: 'envio email p1 error', origin: 'p3', description: 'envio_email_error' },
  p3: { detail: 'suscribe error', origin: 'p3', description: 'suscribe_error' },
} as const;

interface PartnerBackgroundContent {
  bannerUrl: string;
  color: string;
}

/** Behind the offer. The operator may have another one. */
const GROUND: PartnerBackgroundContent = {
  bannerUrl: contentPicture('appqv/disney/banner.jpg'),
  color: 'rgb(5, 18, 49)',
};

/** Switches on the partner's video that the plan of a home includes. */
@Component({
  selector: 'app-disney',
  imports: [
    DisneyConfirmationComponent,
    DisneyFormComponent,
    EmailCodeComponent,
    HeaderComponent,
    IonButton,
    ResultComponent,
  ],
  template: `
    <app-header [title]="offer().title" backTo="/intranet/summary" />
    @switch (step()?.name) {
      @case ('offer') {
        <app-disney-form
          [offer]="offer()"
          [banner]="ground().bannerUrl"
          (wanted)="askCode($event)"
        />
      }
      @case ('code') {
        <app-email-code
          [flow]="codes()"
          [email]="email()"
          [picture]="offer().urlImage"
          (happened)="tellCode($event)"
          (proven)="register()"
        />
      }
    }
    @if (end(); as end) {
      @if (end.benefit.state === 'unsure') {
        <app-result
          picture="assets/img/icon_stopper_exclamation.png"
          heading="Tu beneficio podría estar activado"
          [lines]="['Vuelve a entrar en unos minutos para ver si ya lo tienes.']"
        >
          <ion-button (click)="goHome()">Entendido</ion-button>
        </app-result>
      } @else {
        <app-disney-confirmation
          [offer]="offer()"
          [benefit]="end.benefit"
          [isFresh]="end.isFresh"
        />
      }
    }
  `,
  host: {
    class: 'ion-page',
    '[style.--ion-background-color]': "step()?.name === 'offer' ? ground().color : null",
  },
})
export class DisneyPage {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly sending = inject(SendingService);
  private readonly content = inject(ContentService);
  private readonly benefit = inject(BenefitService);
  private readonly biometrics = inject(BiometricValidationService);
  private readonly emailCodes = inject(EmailCodeService);
  private readonly limiter = inject(EmailCodeLimiter);
  private readonly swrveService = inject(SwrveService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly events = benefitEvents();
  private readonly tellBlocked = blockNotice();
  private readonly cover = coverBelowHeader();
  protected readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly product = signal(this.selectedProduct.current);
  protected readonly offer = computed(() => offerOf(this.product()));
  protected readonly codes = computed(() =>
    benefitCodes(this.offer().templateId, this.product()?.identifier),
  );
  /** None while it is not known how the line stands. */
  protected readonly step = signal<Step | null>(null);
  protected readonly end = computed(() => {
    const step = this.step();
    return step?.name === 'end' ? step : null;
  });
  protected readonly email = signal('');

  protected readonly ground = signal(GROUND);

  constructor() {
    whileInView(() =>
      this.content
        .getStorage<Partial<PartnerBackgroundContent> | null>(0, 'DISNEY_BACKGROUND')
        .pipe(recordReply())
        .subscribe({
          next: (ground) => this.ground.set({ ...GROUND, ...ground }),
          error: () => undefined, // the app has its own
        }),
    );
    whileInView(() => this.enter());
    onBackKey((next) => (this.step()?.name === 'code' ? this.step.set({ name: 'offer' }) : next()));
    focusSteps(this.step);
  }

  protected askCode(email: string): void {
    this.email.set(email);
    this.wait('spinner 2', this.emailCodes.ask(this.codes(), email)).subscribe({
      next: (sending) => {
        if (sending === 'blocked') this.tellBlocked(this.codes());
        else this.step.set({ name: 'code' });
      },
      error: (error: unknown) => this.fail('p2', error),
    });
  }

  protected register(): void {
    // an identity check that comes later hands it on to the partner
    this.storage.setData('changeEmailDisney', this.email());
    this.subscribe(this.email());
  }

  protected tellCode(happened: EmailCodeEvent): void {
    const { title } = this.offer();
    const { tell, log } = this.events;
    if (happened === 'opened') {
      this.swrveService.event('pantalla2_combo');
      tell(title, 'view', 'p2 ingresar codigo');
      log(`view_p2_${title}_solicitar_codigo`);
    } else if (happened === 'resend') {
      tell(title, 'click', 'enviar nuevo codigo');
      log(`${title}_p2_click_enviar_nuevo_codigo`);
    } else if (happened === 'wrong') {
      tell('zelkoran app', 'error', 'error codigo incorrecto');
      log(`${title}_error_p2_codigo_incorrecto`);
    } else if (happened === 'right') {
      tell(title, 'token', 'validacion exitosa');
      log(`${title}_p2_validacion_token_exitoso`);
    } else {
      tell(title, 'click', 'activar');
      log(`${title}_p2_click_activar`);
    }
  }

  private enter(): Subscription | undefined {
    const product = this.selectedProduct.current;
    if (product?.identifier !== this.product()?.identifier) this.step.set(null);
    this.product.set(product);
    const check = this.biometrics.takeBiometricResponse();
    if (this.benefit.wasChecked() && check) return this.subscribe(check.email);
    if (this.limiter.isBlocked(this.codes())) {
      this.step.set({ name: 'offer' });
      return void this.tellBlocked(this.codes());
    }
    // back from the terms or from the questions
    return this.step() ? undefined : this.load();
  }

  private load(): Subscription {
    return this.wait('spinner 1.1', this.benefit.status()).subscribe({
      next: (benefit) => {
        if (benefit.state === 'new')
          this.events.tell(this.offer().title, 'hora inicio', plainTime());
        const isHeld = benefit.state === 'pending' || benefit.state === 'active';
        this.step.set(isHeld ? { name: 'end', benefit, isFresh: false } : { name: 'offer' });
      },
      error: (error: unknown) => this.fail('p1', error),
    });
  }

  private subscribe(email?: string): Subscription {
    this.step.set(null);
    return this.wait('spinner 3', this.benefit.subscribe(email)).subscribe({
      next: (benefit) => this.step.set({ name: 'end', benefit, isFresh: true }),
      error: (error: unknown) => this.fail('p3', error),
    });
  }

  private wait<T>(label: string, work$: Observable<T>): Observable<T> {
    return defer(() => {
      const start = performance.now();
      const { title } = this.offer();
      const tellTime = () => this.events.tell(title, label, String(performance.now() - start));
      this.events.tell(title, 'view', label);
      if (label === 'spinner 3') return this.sending.run(work$.pipe(tap({ error: tellTime })));
      return this.cover(work$.pipe(takeUntil(this.left), tap({ next: tellTime, error: tellTime })));
    });
  }

  private fail(page: keyof typeof FAILURES, error: unknown): void {
    if (isHandled(error)) return;
    const { title } = this.offer();
    const { detail, origin, description } = FAILURES[page];
    this.events.log(`view_error_${title}_${page}`, {
      error_origen: origin,
      error_descripcion: description,
    });
    this.events.tell(title, 'error', `oh no algo sucedió ${page}`, { dimension15: detail });
    void this.router.navigate([`/${MainRoutes.store}`, 'store-error', title], {
      replaceUrl: true,
    });
  }
}
