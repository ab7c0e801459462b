import {
  afterNextRender,
  Component,
  computed,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import {
  catchError,
  delayWhen,
  EMPTY,
  finalize,
  map,
  Observable,
  of,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { focusField } from '../../../core/focus-steps';
import { pageLeft } from '../../../core/in-view';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import {
  hasDigit,
  hasLowercase,
  hasSpecialCharacter,
  hasUppercase,
  passwordsMatch,
  SPECIAL_CHARACTERS,
} from '../../../shared/inputs/password-validators';
import { StreamingOffersService } from '../offers/streaming-offers.service';
import { TransactionNotificationService } from '../purchase/transaction-notification.service';
import { isSaleFor, saleWith } from '../sale-in-flight';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics, StreamingEvent } from '../streaming-analytics.service';
import { STREAMING_LOGO, StreamingOffer } from '../streaming-offer';
import { PasswordFieldComponent } from './password-field.component';

/** Milliseconds to wait for a late announcement of the purchase. */
const GRACE = 5000;
const SHORTEST = 8;

const password = () =>
  new FormControl('', {
    nonNullable: true,
    validators: [
      Validators.required,
      Validators.minLength(SHORTEST),
      hasUppercase,
      hasLowercase,
      hasDigit,
      hasSpecialCharacter,
    ],
  });

/** Asks for the password of the new account, which is made only once the purchase is in place. */
@Component({
  selector: 'app-zunfo-create-password',
  imports: [IonButton, IonContent, IonFooter, PasswordFieldComponent, ReactiveFormsModule],
  template: `
    <ion-content>
      <main class="mz-page">
        <img class="logo" [src]="logo" alt="" />
        <h1 class="mz-display">Crea tu contraseña para tu cuenta Zelkoran TV app</h1>
        <p class="mz-lead">
          <b>{{ email() }}</b>
        </p>
        <form [formGroup]="form">
          <app-password-field
            label="Contraseña"
            formControlName="password"
            [message]="passwordMessage()"
            [isMatched]="isMatched()"
          />
          <app-password-field
            label="Confirma contraseña"
            formControlName="confirmarPassword"
            [message]="confirmationMessage()"
            [isMatched]="isMatched()"
          />
        </form>
        @if (passwordMessage() || confirmationMessage()) {
          <p class="mz-notice">
            <img class="mz-icon" src="assets/icon/info_icon.svg" alt="" />
            <span>
              La contraseña debe contener como
              <b>mínimo 8 caracteres, 1 mayúscula, 1 minúscula, 1 carácter especial y 1 número</b>
              <br />Caracteres especiales válidos: {{ specialCharacters }}
            </span>
          </p>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isComplete()" [attr.aria-busy]="isWaiting()" (click)="goOn()">
          @if (isWaiting()) {
            <span class="mz-ring" data-size="small"></span>
          }
          Continuar
        </ion-button>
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

    .mz-lead {
      overflow-wrap: anywhere;
    }

    form {
      display: grid;
      gap: var(--mz-4);
      width: 100%;
      text-align: start;
    }

    .mz-notice {
      text-align: start;
    }
  `,
  host: { class: 'mz-plain' },
})
export class ZunfoCreatePasswordComponent implements OnInit {
  readonly email = input.required<string>();
  readonly offer = input.required<StreamingOffer>();
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly notifications = inject(TransactionNotificationService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly offers = inject(StreamingOffersService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly left = pageLeft();
  private readonly field = viewChild.required(PasswordFieldComponent);
  protected readonly logo = STREAMING_LOGO;
  /** The blanks keep them on one line. */
  protected readonly specialCharacters = [...SPECIAL_CHARACTERS].join('\u00a0');

  protected readonly form = new FormGroup(
    { password: password(), confirmarPassword: password() },
    { validators: passwordsMatch },
  );
  private readonly changed = toSignal(this.form.valueChanges);
  protected readonly passwordMessage = computed(() => {
    this.changed();
    const { dirty, errors } = this.form.controls.password;
    if (!dirty || !errors) return '';
    if (errors['required']) return 'Este campo es requerido.';
    if (errors['minlength']) return `Debe contener mínimo ${SHORTEST} caracteres.`;
    return 'Debe tener mayúscula, minúscula, carácter especial, número.';
  });
  protected readonly confirmationMessage = computed(() => {
    this.changed();
    const { dirty, value } = this.form.controls.confirmarPassword;
    const isShort = value.length > 0 && value.length < SHORTEST;
    return dirty && (isShort || this.form.hasError('notEqual'))
      ? 'Las contraseñas no coinciden.'
      : '';
  });
  protected readonly isMatched = computed(
    () => !!this.changed()?.confirmarPassword && !this.confirmationMessage(),
  );
  protected readonly isComplete = computed(() => !!this.changed() && this.form.valid);
  protected readonly isWaiting = signal(false);

  constructor() {
    afterNextRender(() => focusField(this.field));
  }

  ngOnInit(): void {
    this.report('view_p6_zelkoranapp', 'pageview', 'view', 'p6_zelkoranapp');
  }

  protected goOn(): void {
    if (!this.isComplete() || this.isWaiting()) return;
    this.report('click_continuar_p6', 'zelkoranapp', 'click', 'continuar p6');
    if (this.isBought() || this.notifications.hasArrived) return this.register();
    this.isWaiting.set(true);
    this.isListed()
      .pipe(
        delayWhen((isListed) => timer(isListed ? 0 : GRACE)),
        takeUntil(this.left),
        finalize(() => this.isWaiting.set(false)),
      )
      .subscribe((isListed) => {
        if (isListed || this.notifications.hasArrived) this.register();
        else this.stepperEvent.emit('waiting');
      });
  }

  /**
   * True when the operator lists the purchase. Its announcement comes only once, perhaps while the customer looks for the
   * code in another app.
   */
  private isListed(): Observable<boolean> {
    return this.offers.recentSales(false).pipe(
      map((sales) => !!saleWith(sales, this.offer().salesId)),
      timeout({ first: GRACE, with: () => of(false) }),
      catchError((error: unknown) => (isHandled(error) ? EMPTY : of(false))),
    );
  }

  /** True when the line had the offer before this visit, or when the inventory or the sales show the purchase. */
  private isBought(): boolean {
    const { line, isFromMotor } = this.offer();
    return !isFromMotor || line!.hasZunfo || isSaleFor(line!, this.sales.selectedSale);
  }

  private register(): void {
    if (!this.isComplete()) return; // the customer has begun another password during the wait, and taps again
    this.stepperEvent.emit({ newPass: this.form.controls.password.value });
  }

  private report(event: string, ...gtm: StreamingEvent): void {
    this.analytics.report(event, gtm, this.offer(), this.email());
  }
}
