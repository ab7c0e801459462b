import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { defer, Observable, Subscription, takeUntil, tap } from 'rxjs';
import { BiometricValidationService } from '../../auth/biometric-validation.service';
import { notePartnerMail } from '../../auth/biometry/check-notes';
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
import { CodeSending, EmailCodeService } from '../codes/email-code.service';
import { benefitEvents, plainTime } from './benefit-events';
import { BenefitService } from './benefit.service';
import { DisneyConfirmationComponent } from './disney-confirmation.component';
import { DisneyFormComponent } from './disney-form.component';
import { offerOf } from './disney-offers';
import { Benefit } from './subscriber-info';

type Step =
  { name: 'offer' | 'code' | 'unsure' } | { name: 'end'; benefit: Benefit; isFresh: boolean };

/** Details of each failure for analytics. */
const FAILURES = {
  p1: { detail: 'suscribe info error', origin: 'p1', description: 'suscribe_info_error' },
  p2: { detail: 'envio email p1 error', origin: 'p3', description: 'envio_email_error' },
  p3: { detail: 'suscribe error', origin: 'p3', description: 'suscribe_error' },
} as const;

interface PartnerBackgroundContent {
  bannerUrl: string;
  color: string;
}

/** Picture behind the offer, unless the operator's content names another one. */
const DEFAULT_BACKGROUND: PartnerBackgroundContent = {
  bannerUrl: contentPicture('appqv/disney/banner.jpg'),
  color: 'rgb(5, 18, 49)',
};

/** Activates the partner's video that the plan of a home includes. */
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
    <app-header [title]="offer.title" backTo="/intranet/summary" />
    @if (step(); as step) {
      @switch (step.name) {
        @case ('offer') {
          <app-disney-form
            [offer]="offer"
            [banner]="background().bannerUrl"
            (wanted)="askCode($event)"
          />
        }
        @case ('code') {
          <app-email-code
            [flow]="codes"
            [email]="email()"
            [picture]="offer.urlImage"
            (happened)="tellCode($event)"
            (proven)="register()"
          />
        }
        @case ('unsure') {
          <app-result
            picture="assets/img/icon_stopper_exclamation.png"
            heading="Tu beneficio podría estar activado"
            [lines]="['Vuelve a entrar en unos minutos para ver si ya lo tienes.']"
          >
            <ion-button (click)="goHome()">Entendido</ion-button>
          </app-result>
        }
        @case ('end') {
          <app-disney-confirmation
            [offer]="offer"
            [benefit]="step.benefit"
            [email]="email()"
            [isFresh]="step.isFresh"
          />
        }
      }
    }
  `,
  host: {
    class: 'ion-page',
    '[style.--ion-background-color]': "step()?.name === 'offer' ? background().color : null",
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
  private readonly report = benefitEvents();
  private readonly tellBlocked = blockNotice();
  private readonly cover = coverBelowHeader();
  protected readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly offer = offerOf(this.product);
  protected readonly codes = benefitCodes(this.offer.templateId, this.product?.identifier);
  /** Step that shows; null until the status of the line is known. */
  protected readonly step = signal<Step | null>(null);
  protected readonly email = signal('');

  protected readonly background = signal(DEFAULT_BACKGROUND);

  constructor() {
    whileInView(() =>
      this.content
        .getStorage<Partial<PartnerBackgroundContent> | null>(0, 'DISNEY_BACKGROUND')
        .pipe(recordReply())
        .subscribe({
          next: (background) => this.background.set({ ...DEFAULT_BACKGROUND, ...background }),
          error: () => undefined, // the app's own picture stays
        }),
    );
    whileInView(() => this.enter());
    onBackKey((next) => (this.step()?.name === 'code' ? this.step.set({ name: 'offer' }) : next()));
    focusSteps(this.step);
  }

  protected askCode(email: string): void {
    this.email.set(email);
    const wait = (send: () => Observable<CodeSending>) => this.wait('spinner 2', send);
    this.emailCodes.ask(this.codes, email, wait).subscribe({
      next: (sending) => {
        if (sending === 'blocked') this.tellBlocked(this.codes);
        else this.step.set({ name: 'code' });
      },
      error: (error: unknown) => this.fail('p2', error),
    });
  }

  protected register(): void {
    notePartnerMail(this.storage, this.email());
    this.subscribe(this.email());
  }

  protected tellCode(happened: EmailCodeEvent): void {
    const { title } = this.offer;
    const [category, action, label, event] = {
      opened: [title, 'view', 'p2 ingresar codigo', `view_p2_${title}_solicitar_codigo`],
      resend: [title, 'click', 'enviar nuevo codigo', `${title}_p2_click_enviar_nuevo_codigo`],
      wrong: [
        'zelkoran app',
        'error',
        'error codigo incorrecto',
        `${title}_error_p2_codigo_incorrecto`,
      ],
      right: [title, 'token', 'validacion exitosa', `${title}_p2_validacion_token_exitoso`],
      continued: [title, 'click', 'activar', `${title}_p2_click_activar`],
    }[happened];
    const swrve = happened === 'opened' ? 'pantalla2_combo' : undefined;
    this.report([category, action, label], event, swrve);
  }

  private enter(): Subscription | undefined {
    const check = this.biometrics.takeBiometricResponse();
    if (this.benefit.wasChecked() && check) return this.subscribe(check.email);
    if (this.limiter.isBlocked(this.codes)) {
      this.step.set({ name: 'offer' });
      return void this.tellBlocked(this.codes);
    }
    // the step stays when the customer comes back from the terms or the questions
    return this.step() ? undefined : this.load();
  }

  private load(): Subscription {
    return this.wait('spinner 1.1', () => this.benefit.status()).subscribe({
      next: (benefit) => {
        if (benefit.state === 'new') this.report([this.offer.title, 'hora inicio', plainTime()]);
        const isHeld = benefit.state === 'pending' || benefit.state === 'active';
        this.step.set(isHeld ? { name: 'end', benefit, isFresh: false } : { name: 'offer' });
      },
      error: (error: unknown) => this.fail('p1', error),
    });
  }

  private subscribe(email?: string): Subscription {
    this.step.set(null);
    if (email) this.email.set(email);
    return this.wait('spinner 3', () => this.benefit.subscribe(email)).subscribe({
      next: (benefit) =>
        this.step.set(
          benefit.state === 'unsure' ? { name: 'unsure' } : { name: 'end', benefit, isFresh: true },
        ),
      error: (error: unknown) => this.fail('p3', error),
    });
  }

  private wait<T>(label: string, work: () => Observable<T>): Observable<T> {
    return defer(() => {
      const start = performance.now();
      const { title } = this.offer;
      const tellTime = () => this.report([title, label, String(performance.now() - start)]);
      this.report([title, 'view', label]);
      if (label === 'spinner 3') return this.sending.run(work).pipe(tap({ error: tellTime }));
      return this.cover(
        work().pipe(takeUntil(this.left), tap({ next: tellTime, error: tellTime })),
      );
    });
  }

  private fail(page: keyof typeof FAILURES, error: unknown): void {
    if (isHandled(error)) return;
    const { title } = this.offer;
    const { detail, origin: error_origen, description: error_descripcion } = FAILURES[page];
    this.report(
      [title, 'error', `oh no algo sucedió ${page}`, { dimension15: detail }],
      [`view_error_${title}_${page}`, { error_origen, error_descripcion }],
    );
    void this.router.navigate([`/${MainRoutes.store}`, 'store-error', title], {
      replaceUrl: true,
    });
  }
}
