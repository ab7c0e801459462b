import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, takeUntil } from 'rxjs';
import { environment } from '../../../environments/environment';
import { SwrveService } from '../../core/analytics/swrve.service';
import { errorCode, isHandled } from '../../core/api/handled-error';
import { onBackKey } from '../../core/back-key';
import { ExternalWebPages } from '../../core/constants/links';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft } from '../../core/in-view';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { ProductService } from '../../core/products/product.service';
import { forgetLoaded } from '../../core/products/products-cache';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { LoaderGifComponent } from '../../core/start-up/loader-gif.component';
import { olderSignIn } from '../../core/start-up/noted-settings';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { AuthToBeService } from '../auth-to-be.service';
import { LoginServiceToBe } from '../login-to-be.service';
import { LoginCustomer, RememberedLoginService } from './remembered-login.service';

const controlConfig = {
  DNI: { min: 8, max: 8, pattern: 'onlyNumbers', inputMode: 'tel' },
  CEX: { min: 7, max: 14, pattern: 'alphaNumeric', inputMode: null },
} as const;

const PASSWORD_LENGTH = 6;

/** Statuses for a wrong password and an unknown document. */
const REFUSALS = [400, 404];

/**
 * The former sign-in: document and password in one form, which can remember them. Like every sign-in
 * it only stores the session; the start-up page loads the products.
 */
@Component({
  selector: 'app-login',
  imports: [
    HeaderComponent,
    InputPatternDirective,
    IonButton,
    IonContent,
    IonFooter,
    LoaderGifComponent,
  ],
  templateUrl: './older-login.page.html',
  styleUrl: './older-login.page.scss',
  host: { class: 'ion-page' },
})
export class OlderLoginPage {
  private readonly phone = inject(Phone);
  private readonly storage = inject(StorageService);
  private readonly startUp = inject(StartUpService);
  private readonly remembered = inject(RememberedLoginService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly modalService = inject(ModalService);
  private readonly hostedPages = inject(HostedPageService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly swrveService = inject(SwrveService);
  private readonly left = pageLeft();

  protected readonly documentType = [
    { name: 'Documento Nacional de Identidad', shortName: 'DNI', value: 'DNI' },
    { name: 'Carnet de Extranjería', shortName: 'CEX', value: 'CEX' },
  ] as const;
  protected readonly formLoginCustomer = signal<LoginCustomer>({
    documentType: 'DNI',
    documentNumber: '',
    password: '',
  });
  protected readonly rememberMe = signal(false);
  protected readonly controlConfig = computed(
    () => controlConfig[this.formLoginCustomer().documentType],
  );
  protected readonly isComplete = computed(() => {
    const { documentNumber, password } = this.formLoginCustomer();
    return documentNumber.length >= this.controlConfig().min && password.length === PASSWORD_LENGTH;
  });

  /** True while a loader shows in place of the form: the page looks for a session, or has found one. */
  protected readonly isLoginIDM = signal(true);
  protected readonly showPassword = signal<'eye' | 'eye-outline'>('eye');
  protected readonly isRefused = signal(false);

  constructor() {
    this.swrveService.event('login_screen');
    onBackKey((next) => {
      if (this.isLoginIDM()) next();
      else this.phone.exitApp();
    });
    void this.start();
  }

  protected enter(typed: Partial<LoginCustomer>): void {
    this.formLoginCustomer.update((customer) => ({ ...customer, ...typed }));
  }

  /** Chooses the kind of document, and empties the form: number and password belong to the other document. */
  protected chooseType(documentType: string): void {
    this.formLoginCustomer.set({
      documentType: documentType as LoginCustomer['documentType'],
      documentNumber: '',
      password: '',
    });
  }

  protected async login(): Promise<void> {
    this.swrveService.event('login_ingresar');
    if (!this.isComplete()) return;
    const customer = this.formLoginCustomer();
    this.customerService.defaultValuesCustomer();
    this.productService.defaultValuesProducts();
    if (this.rememberMe()) await this.remembered.remember(customer);
    if (environment.production) return console.info('this function is not available for prod');
    this.spinner.showExternalSpinner$({ themeColor: 'primary' });
    try {
      await this.signIn(customer);
    } catch (error) {
      this.refuse(error);
    } finally {
      this.spinner.hideExternalSpinner$();
    }
  }

  protected resetPassword(): void {
    this.swrveService.event('Contrasena');
    this.open('Contraseña', ExternalWebPages.resetPassword);
  }

  protected register(): void {
    this.swrveService.event('login.registrate');
    this.open('Registro', ExternalWebPages.registry);
  }

  protected trackOrder(): void {
    this.open('', ExternalWebPages.traceability);
  }

  private async start(): Promise<void> {
    await this.phone.ready();
    if (await this.authLoginNative2BeService.isAuthenticated()) {
      forgetLoaded(this.storage);
      return this.startUp.open();
    }
    if (olderSignIn(this.storage) === 'loginP') return;
    const customer = await this.remembered.recall();
    if (customer) {
      this.formLoginCustomer.set(customer);
      this.rememberMe.set(true);
    }
    this.isLoginIDM.set(false);
  }

  private async signIn({ documentType, documentNumber, password }: LoginCustomer): Promise<void> {
    const type = documentType === 'CEX' ? 'CE' : documentType; // the gateway's name for it
    if (this.authToBeService.isUserLocked({ document: { documentType: type, documentNumber } }))
      throw new HttpErrorResponse({ status: 423 }); // as the gateway would answer
    const reply = await firstValueFrom(
      this.loginServiceToBe
        .loginDocument({
          documentType: type,
          userId: documentNumber,
          flagValidate: '1',
          password,
        })
        .pipe(takeUntil(this.left)),
      { defaultValue: undefined },
    );
    if (reply === undefined) return; // the page was left
    this.isRefused.set(false);
    this.productService.contractedProducts.remove(); // otherwise start-up takes them for this customer's
    this.authToBeService.setValueDepthValidateProducConvergent('3');
    this.swrveService.event('login_complete');
    await this.authLoginNative2BeService.signIn(reply?.jwt);
  }

  private refuse(error: unknown): void {
    const isRefused = REFUSALS.includes((error as { status: number }).status);
    this.isRefused.set(isRefused);
    if (!isRefused && !isHandled(error))
      void this.modalService.onOpenModal(ModalType.errorWithCode, null, errorCode('MSLD', error));
  }

  private open(title: string, url: string): void {
    const route = `/${MainRoutes.login}/registryOrResetPassword`;
    void this.hostedPages.open(route, { title, url });
  }
}
