import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  model,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, finalize, fromEvent, takeUntil, timer } from 'rxjs';
import { focusSteps } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { StorageService } from '../../core/storage/storage.service';
import { Phone } from '../../platform/phone';
import { ResultComponent } from '../../shared/result/result.component';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { LoginServiceToBe } from '../login-to-be.service';
import { RegisterHttpsService } from '../register-https.service';
import { AuthUserData } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';
import { keepUser } from '../return-to-password';
import { Moment, PASSWORD_EVENTS } from './password-events';

const LENGTH = 6;
const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];
/** Wrong repetitions of a new password after which the customer chooses another one. */
const MISMATCHES = 3;
/** Milliseconds in which the last dot is seen before the keypad is emptied, or turns red. */
const PAUSE = { beforeRepeating: 250, beforeMismatch: 300 };

/** Asks for six digits on a keypad of its own: the phone's keyboard, which may learn words, never opens. */
@Component({
  selector: 'app-input-password',
  imports: [BackBarComponent, IonButton, IonContent, ResultComponent],
  templateUrl: './input-password.component.html',
  styleUrl: './input-password.component.scss',
})
export class InputPasswordComponent implements OnInit {
  readonly title = input.required<string>();
  /** "register" asks for the new password twice; "register_password" asks once, as its second page asks again. */
  readonly flowIncome = input.required<'login' | 'register' | 'register_password'>();
  readonly viewIconPadLock = input(true);
  readonly dataUser = input.required<AuthUserData>();
  readonly validateUserAutomatic = input(false);
  readonly isLoading = input(false);
  readonly passwordConfirmError = model(false);
  readonly sendValuesPassword = output<string>();
  /** Emits when the customer goes back from the password. From the repetition, the keypad goes back by itself. */
  readonly back = output();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly phone = inject(Phone);
  private readonly storage = inject(StorageService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly left = pageLeft();

  protected readonly digits = DIGITS;
  protected readonly typed = signal('');
  protected readonly slots = computed(() =>
    Array.from({ length: LENGTH }, (_, i) => this.typed()[i] ?? ''),
  );
  protected readonly viewPassword = signal(false);
  protected readonly isBusy = linkedSignal(() => this.isLoading());
  /** The new password, while it is repeated. */
  protected readonly passwordCreate = signal('');
  private readonly retryCounter = signal(0);
  protected readonly isOverLimit = computed(() => this.retryCounter() === MISMATCHES);
  protected readonly heading = computed(() => {
    if (this.isOverLimit()) return 'Ups!';
    return this.passwordCreate() ? 'Repite tu contraseña' : this.title();
  });

  constructor() {
    focusSteps(this.heading, { tapsWait: false });
    this.loginServiceToBe.statePassword
      .pipe(
        filter((verdict) => verdict !== null),
        takeUntilDestroyed(),
      )
      .subscribe((verdict) => {
        this.passwordConfirmError.set(verdict === 'password-incorrect');
        this.isBusy.set(false);
        if (verdict === 'password-incorrect') this.report('incorrect');
      });
    // otherwise the next keypad would open with this one's error
    inject(DestroyRef).onDestroy(() => this.loginServiceToBe.statePassword.next('password-valid'));
    whileInView(() =>
      fromEvent<KeyboardEvent>(document, 'keydown')
        .pipe(
          // the page's request ends when the customer leaves, so the keypad takes digits again
          finalize(() => this.isBusy.set(false)),
        )
        .subscribe(({ key }) => {
          if (DIGITS.includes(key)) this.onSelectNumber(key);
          else if (key === 'Backspace') this.onDelete();
        }),
    );
  }

  ngOnInit(): void {
    // stored without the password, so that the sign-in can open at this step again
    const { document, phoneNumber, email } = this.dataUser();
    keepUser(this.storage, { document, phoneNumber, email });
    this.report('start');
  }

  protected onSelectNumber(digit: string): void {
    if (this.isBusy() || this.isOverLimit() || this.typed().length === LENGTH) return;
    this.phone.vibrate(50);
    this.typed.update((typed) => typed + digit);
    if (this.typed().length < LENGTH || this.passwordConfirmError()) return;
    if (this.flowIncome() === 'register') return this.validatePasswordAndRedirect();
    if (this.flowIncome() === 'login') this.isBusy.set(true);
    this.sendValuesPassword.emit(this.typed());
  }

  protected onDelete(): void {
    if (this.isBusy()) return;
    this.phone.vibrate(50);
    // after two wrong repetitions, one tap deletes all digits
    this.typed.update((typed) => (this.retryCounter() > 1 ? '' : typed.slice(0, -1)));
    this.passwordConfirmError.set(false);
  }

  protected changeIconView(): void {
    this.viewPassword.update((isShown) => !isShown);
    const moment = this.viewPassword() ? 'show' : 'hide';
    this.report(this.passwordCreate() ? `${moment}Again` : moment);
  }

  protected onClickForgotPassword(): void {
    this.report('forgot');
    void this.nav.navigateForward('auth-tobe/password-recover/flow', { replaceUrl: true });
  }

  protected goBack(): void {
    if (this.passwordCreate()) this.returnPasswordCreate('back');
    else if (!this.isBusy()) this.back.emit();
  }

  /** Asks for a new password from the beginning, and forgets the wrong repetitions. */
  protected returnPasswordCreate(moment: 'back' | 'newPassword'): void {
    if (this.isBusy()) return;
    this.retryCounter.set(0);
    this.passwordConfirmError.set(false);
    this.ask('', 3);
    this.report(moment);
  }

  private validatePasswordAndRedirect(): void {
    const password = this.typed();
    this.isBusy.set(true);
    if (!this.passwordCreate())
      return this.after(PAUSE.beforeRepeating, () => {
        this.ask(password, 4);
        this.report('repeat');
      });
    if (password !== this.passwordCreate()) {
      this.report('mismatch');
      return this.after(PAUSE.beforeMismatch, () => this.countMismatch());
    }
    this.registerHttpsService
      .refreshGeneralParameters()
      .pipe(takeUntil(this.left))
      .subscribe({
        next: () => this.sendValuesPassword.emit(password),
        error: () => this.isBusy.set(false), // an error page shows already
      });
  }

  private countMismatch(): void {
    this.retryCounter.update((count) => count + 1);
    this.passwordConfirmError.set(!this.isOverLimit());
    if (!this.isOverLimit()) return;
    this.typed.set('');
    this.report('limit');
  }

  private after(pause: number, work: () => void): void {
    timer(pause)
      .pipe(takeUntil(this.left))
      .subscribe(() => {
        this.isBusy.set(false);
        work();
      });
  }

  /** Empties the keypad for the new password, or for its repetition; the address says which. */
  private ask(passwordCreate: string, stepOrigin: 3 | 4): void {
    this.passwordCreate.set(passwordCreate);
    this.viewPassword.set(false);
    this.typed.set('');
    void this.router.navigate([`${authRoutes.login}/register/owner`], {
      queryParams: { stepOrigin },
    });
  }

  private report(moment: Moment): void {
    const flow = this.flowIncome();
    const isAutomatic = flow === 'register' && this.validateUserAutomatic();
    const event = PASSWORD_EVENTS[isAutomatic ? 'automatic' : flow]?.[moment];
    if (!event) return;
    const { document, email } = this.dataUser();
    this.authToBeService.setValuesFirebaseService(event, userDimensions({ document, email }, flow));
  }
}
