import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { filter, fromEvent } from 'rxjs';
import { whileInView } from '../../core/in-view';
import { StorageService } from '../../core/storage/storage.service';
import { Phone } from '../../platform/phone';
import { AuthToBeService } from '../auth-to-be.service';
import { LoginServiceToBe } from '../login-to-be.service';
import { AuthUserData } from '../sign-in-records';

const LENGTH = 6;
const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];

/** Six digits on a keypad of its own: the phone's keyboard, which may learn words, never opens. */
@Component({
  selector: 'app-input-password',
  imports: [IonButton, IonContent],
  templateUrl: './input-password.component.html',
  styleUrl: './input-password.component.scss',
})
export class InputPasswordComponent {
  readonly title = input.required<string>();
  readonly dataUser = input<AuthUserData | null>();
  readonly sendValuesPassword = output<string>();

  private readonly nav = inject(NavController);
  private readonly phone = inject(Phone);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);

  protected readonly digits = DIGITS;
  protected readonly typed = signal('');
  protected readonly slots = computed(() =>
    Array.from({ length: LENGTH }, (_, i) => this.typed()[i] ?? ''),
  );
  protected readonly viewPassword = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly isIncorrect = signal(false);

  constructor() {
    this.loginServiceToBe.statePassword
      .pipe(
        filter((verdict) => verdict !== null),
        takeUntilDestroyed(),
      )
      .subscribe((verdict) => {
        this.isIncorrect.set(verdict === 'password-incorrect');
        this.isLoading.set(false);
        if (verdict === 'password-incorrect') this.report('clave_incorrecta_error');
      });
    // the next keypad starts without this one's verdict
    inject(DestroyRef).onDestroy(() => this.loginServiceToBe.statePassword.next('password-valid'));
    whileInView(() =>
      fromEvent<KeyboardEvent>(document, 'keydown').subscribe(({ key }) => {
        if (DIGITS.includes(key)) this.onSelectNumber(key);
        else if (key === 'Backspace') this.onDelete();
      }),
    );
    const storage = inject(StorageService);
    effect(() => {
      const user = this.dataUser();
      if (!user) return;
      // by this record the customer comes back to the password; it never holds one
      const { document, phoneNumber, email } = user;
      storage.setJsonData('dataUserStorage', { document, phoneNumber, email });
      this.report('clave_view');
    });
  }

  protected onSelectNumber(digit: string): void {
    if (this.isLoading() || this.typed().length === LENGTH) return;
    this.phone.vibrate(50);
    this.typed.update((typed) => typed + digit);
    if (this.typed().length < LENGTH || this.isIncorrect()) return;
    this.isLoading.set(true);
    this.sendValuesPassword.emit(this.typed());
  }

  protected onDelete(): void {
    if (this.isLoading()) return;
    this.phone.vibrate(50);
    this.typed.update((typed) => typed.slice(0, -1));
    this.isIncorrect.set(false);
  }

  protected changeIconView(): void {
    this.viewPassword.update((isShown) => !isShown);
    this.report(this.viewPassword() ? 'mostrar__click' : 'ocultar__click');
  }

  protected onClickForgotPassword(): void {
    this.report('olvide_clave_click');
    void this.nav.navigateForward('auth-tobe/password-recover/flow', { replaceUrl: true });
  }

  private report(event: string): void {
    const document = this.dataUser()?.document;
    this.authToBeService.setValuesFirebaseService(`login_titular_p2_${event}`, {
      hasDimension: true,
      documento: document?.documentNumber,
      tipo_documento: document?.documentType,
      tipo_login: 'titular',
    });
  }
}
