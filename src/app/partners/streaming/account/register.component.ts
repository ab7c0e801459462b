import {
  afterNextRender,
  Component,
  computed,
  inject,
  input,
  OnInit,
  output,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { CustomerService } from '../../../core/customer/customer.service';
import { focusField } from '../../../core/focus-steps';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { validateEmailDomain, validateEmailFormat } from '../../../shared/inputs/email-validators';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics, StreamingEvent } from '../streaming-analytics.service';
import { STREAMING_LOGO, StreamingOffer } from '../streaming-offer';

/** Asks for the e-mail address of the new account. A code has to prove an address that is not on file. */
@Component({
  selector: 'app-zunfo-register',
  imports: [EmailFieldComponent, IonButton, IonContent, IonFooter, ReactiveFormsModule],
  template: `
    <ion-content>
      <main class="mz-page">
        <img class="logo" [src]="logo" alt="" />
        <h1 class="mz-display">Crea tu cuenta</h1>
        <p class="mz-lead">Ahora registra tu correo en Zelkoran TV App</p>
        <app-email-field
          [message]="hasWrongDomain() ? 'Dominio no válido' : ''"
          [formControl]="email"
        />
        @if (suggestion(); as address) {
          <button class="mz-link" (click)="email.setValue(address)">{{ address }}</button>
        }
        <p class="mz-lead" aria-live="polite">
          @if (needsCode()) {
            Enviaremos un <b>código de seguridad de 4 dígitos</b> a tu correo
          }
        </p>
        <p class="mz-notice">
          <img class="mz-icon" src="assets/quorvandix/generics-pages/attention_heavy.svg" alt="" />
          <span>Dominios válidos: @hotmail, @gmail, @outlook, @yahoo y @icloud.</span>
        </p>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isValid()" (click)="goOn()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    .mz-page {
      align-items: center;
    }

    .logo {
      width: 64px;
      height: 64px;
    }

    app-email-field {
      width: 100%;
      text-align: start;
    }

    .mz-link {
      min-height: var(--mz-target);
      overflow-wrap: anywhere;
    }

    .mz-notice {
      margin-top: auto;
      text-align: start;
    }
  `,
  host: { class: 'mz-plain' },
})
export class ZunfoRegisterComponent implements OnInit {
  readonly offer = input.required<StreamingOffer>();
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly analytics = inject(StreamingAnalytics);
  protected readonly logo = STREAMING_LOGO;
  private readonly onFile = inject(CustomerService).selectedCustomer.current?.email ?? '';
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat, validateEmailDomain],
  });
  private readonly typed = toSignal(this.email.valueChanges, { initialValue: '' });
  protected readonly isValid = computed(() => !!this.typed() && this.email.valid);
  protected readonly hasWrongDomain = computed(() => {
    const isWrong = !!this.typed() && !!validateEmailDomain(this.email);
    if (isWrong) this.reportDomain();
    return isWrong;
  });
  protected readonly needsCode = computed(() => this.isValid() && this.typed() !== this.onFile);
  protected readonly suggestion = computed(() => {
    const begun = this.typed();
    return begun && begun !== this.onFile && this.onFile.startsWith(begun) ? this.onFile : '';
  });
  private isDomainReported = false;
  private readonly field = viewChild.required(EmailFieldComponent);

  constructor() {
    afterNextRender(() => focusField(this.field));
  }

  ngOnInit(): void {
    this.report('view_p5_zelkoranapp', 'pageview', 'view', 'p5_zelkoranapp');
  }

  protected goOn(): void {
    if (!this.isValid()) return;
    this.report('click_continuar_p5', 'pageview', 'view', 'enviar codigo p5');
    this.stepperEvent.emit({ email: this.typed(), isOnFile: !this.needsCode() });
  }

  private reportDomain(): void {
    if (this.isDomainReported) return;
    this.isDomainReported = true;
    this.analytics.log('view_error_dominio_no_valido', this.offer(), { email: this.address });
    this.analytics.tell(['zelkoran app', 'error', 'dominio no valido'], null, {
      dimension5: this.offer().line?.productName,
    });
  }

  /** Address for the reports: the typed one when it is valid, else the one on file. */
  private get address(): string {
    return this.email.valid ? this.email.value : this.onFile;
  }

  private report(event: string, ...gtm: StreamingEvent): void {
    this.analytics.report(event, gtm, this.offer(), this.address);
  }
}
