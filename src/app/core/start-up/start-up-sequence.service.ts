import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device';
import { hasCallService } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';
import { ObservabilityAttributeKeys as Keys } from '../analytics/observability-attributes';
import { ObservabilityService } from '../analytics/observability.service';
import { EncryptDecryptService } from '../api/encrypt-decrypt.service';
import { errorCode, isHandled } from '../api/handled-error';
import { awaitNoLine } from '../companion/awaited-line';
import { MainRoutes } from '../constants/main-routes';
import { MaintenanceRoutes } from '../constants/maintenance-routes';
import { BILL_OF_LINK } from '../links/hosted-page.service';
import { AppModalParams, ModalService, ModalType } from '../modal/modal.service';
import { knowsProducts } from '../products/has-product';
import { ProductService } from '../products/product.service';
import { isProductsCacheExpired } from '../products/products-cache';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { isSignedInByNumber } from '../session/by-number';
import { lockedUsers, storeLockedUsers } from '../session/locked-users';
import { RefreshOutcome, StoredUserData } from '../session/session-records';
import { identity, noteIdentity, noteNames } from '../session/signed-in';
import { StorageService } from '../storage/storage.service';
import { AppSettings, hasSettings, keepSettings, knownSettings } from './app-settings';
import { AppSettingsService } from './app-settings.service';
import { ApplicationStatusService } from './application-status.service';
import { firstPage } from './first-page';
import { ProductLoadingService } from './product-loading.service';
import { StartUpAnalyticsService } from './start-up-analytics.service';
import { StartUpService } from './start-up.service';

interface Run {
  /**
   * Aborted when the customer leaves the page, or the start runs again. The old run may end its work, but opens
   * nothing.
   */
  over: AbortSignal;
  start: number;
}

/** Checks settings, version, session and products, in this order, and opens the page that follows. */
@Injectable({ providedIn: 'root' })
export class StartUpSequenceService {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly phone = inject(Phone);
  private readonly device = inject(Device);
  private readonly storage = inject(StorageService);
  private readonly encryptService = inject(EncryptDecryptService);
  private readonly maintenanceService = inject(AppSettingsService);
  private readonly applicationStatus = inject(ApplicationStatusService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly productLoading = inject(ProductLoadingService);
  private readonly productService = inject(ProductService);
  private readonly startUp = inject(StartUpService);
  private readonly firstPage = firstPage();
  private readonly modalService = inject(ModalService);
  private readonly analytics = inject(StartUpAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);

  async run(over: AbortSignal): Promise<void> {
    const run = { over, start: performance.now() };
    this.forgetFormerSignIn();
    storeLockedUsers(this.storage, lockedUsers(this.storage)); // drops locks that have ended
    // a link of a former run no longer waits for its line, nor for its bill
    awaitNoLine(this.storage);
    this.storage.removeData(BILL_OF_LINK);
    // `askAhead` may have begun this start already, with its id
    const isUnderWay = this.maintenanceService.isAskedAhead && this.storage.getServiceID();
    if (!isUnderWay) this.storage.setNewServiceID();
    void this.encryptService.generateAndSaveKey();
    void this.describeDevice();
    try {
      const settings = await this.loadSettings();
      this.applicationStatus.noteSettings(settings);
      const status = await this.applicationStatus.apply(settings);
      if (status === 'maintenance')
        this.land(run, `${MaintenanceRoutes.maintenanceTotalApp}?title=Mi%20Zelkoran`);
      else if (status === 'update') this.land(run, MainRoutes.updateApp);
      else await this.runApplication(run);
    } catch (error) {
      this.observabilityService.recordError(error);
      if (hasSettings(this.storage))
        this.analytics.trackStepOrError('error al manejar estado de la aplicación');
      this.fail(run, 'MSSA', error, 'settingsapp');
    }
  }

  /** The settings are read once in each run of the app. */
  private async loadSettings(): Promise<AppSettings> {
    const known = knownSettings(this.storage);
    if (known) return known;
    const settings = await firstValueFrom(this.maintenanceService.getMainApp());
    keepSettings(this.storage, settings);
    return settings;
  }

  private async runApplication(run: Run): Promise<void> {
    if (run.over.aborted) return;
    await this.askForPermissions();
    const session = this.authLoginNative2BeService;
    const isKnown = knowsProducts(this.storage);
    let isSignedIn = await session.isAuthenticated();

    // a phone can lose the tokens when its screen lock changes: then the customer has to sign in again
    if (isKnown && !isSignedIn && (await session.getRefreshToken()) !== null) {
      const outcome = await session.refreshSession();
      if (run.over.aborted) return;
      isSignedIn = await session.isAuthenticated();
      if (!isSignedIn) return this.endIfRefused(run, outcome);
    }
    if (!isSignedIn) {
      // if there was no network at the last sign-out, the push service still has to learn about it
      if (this.phone.isNative) void import('../../platform/traces').then((m) => m.removeTraces());
      this.analytics.trackSpinner('preonboarding', run.start);
      this.storage.endLoginAttempts(); // else the first error after the sign-in would count as the second
      return this.land(run, MainRoutes.onboarding_tobe);
    }
    this.observabilityService.setCustomAttribute(Keys['login.type'], 'persistent');
    const found = isKnown
      ? 'existe token valido y existe contractedProduct'
      : 'hay conexion con 2bc, pero no existe contractedProduct';
    this.analytics.trackStepOrError(found, 'step');
    const isFresh = !this.startUp.asksProducts && !isProductsCacheExpired(this.storage);
    if (isFresh && this.productLoading.isLoaded) {
      this.analytics.trackSpinner('persistencia', run.start);
      return this.landAtHome(run);
    }
    await this.loadProducts(run, isKnown);
  }

  /** Asks for the permissions of the call service, if the build has this. The on-boarding slides wait until then. */
  private async askForPermissions(): Promise<void> {
    if (!this.phone.isAndroid || !hasCallService())
      return this.modalService.setProminentModalDismiss(true);
    try {
      const { PhonePermissionsService } = await import('../companion/phone-permissions.service');
      this.injector.get(PhonePermissionsService).qprPermissionsAccess();
    } catch (error) {
      this.observabilityService.recordError(error); // the start goes on without the permissions
    }
  }

  /** Ends the session if the gateway has refused it. Without an answer the customer stays signed in. */
  private async endIfRefused(run: Run, outcome: RefreshOutcome): Promise<void> {
    const error = outcome === 'refresh-success' ? null : outcome.error;
    if (isTokenUnknown(error)) await this.authLoginNative2BeService.logout();
    else this.fail(run, 'MSRT', error);
  }

  private async loadProducts(run: Run, isReload: boolean): Promise<void> {
    const start = performance.now();
    const isKnown = isReload && identity(this.storage, 'authenticationFlow') !== null;
    const user = isKnown ? null : await this.authLoginNative2BeService.getUserInfo();
    if (!isKnown && !(user?.authenticationFlow && user.documentType)) {
      this.analytics.trackStepOrError('error obteniendo datos de token b2c');
      return this.land(run, MainRoutes.onboarding_tobe);
    }
    if (user) this.noteIdentity(user);

    const { asksProducts } = this.startUp;
    this.startUp.asksProducts = false;
    const { selectedProduct } = this.productService;
    if (asksProducts) this.productService.verifyProductDefault(true, selectedProduct.current);
    this.startUp.mayWorkByNow = false; // before the answer comes, the customer may pay in another app
    const outcome = await this.productLoading.load();
    if (outcome !== 'home') this.startUp.mayWorkByNow = true;
    if (asksProducts) this.productService.verifyProductDefault(false); // the same product stays selected
    if (outcome === 'stopped') return;
    // the reports count a document without services as loaded, but not a number without a line
    const isLoaded =
      outcome === 'home' ||
      (outcome.type === ModalType.noServices && !isSignedInByNumber(this.storage));
    const kind = isReload ? 'persistencia' : 'preonboarding';
    if (isLoaded) this.analytics.trackSpinner(kind, start, isReload);
    if (outcome === 'home') this.landAtHome(run);
    else this.open(run, outcome);
  }

  /** Stores each fact about the customer under its own key, because pages read them one by one. */
  private noteIdentity(user: StoredUserData): void {
    const { documentType, name: fullName, firstName, lastName } = user;
    noteIdentity(this.storage, {
      authenticationFlow: user.authenticationFlow.toLowerCase(),
      documentType: documentType === 'CE' ? 'CEX' : documentType,
      documentNumber: user.documentNumber,
      phoneNumber: user.phoneNumber,
      email: user.email,
      fullName,
    });
    noteNames(this.storage, { fullName, firstName, lastName });
  }

  /** Clears the storage if the identity library of the former sign-in has left its data there. */
  private forgetFormerSignIn(): void {
    const keys = ['idtoken', 'client.info'].map(
      (answer) => `msal.${environment.keys.formerSignInClientId}.${answer}`,
    );
    if (keys.some((key) => this.storage.getData(key) !== null))
      this.storage.clearStorageExcept(['versionApp']);
  }

  private async describeDevice(): Promise<void> {
    const { appVersion, appBuild } = await this.device.info();
    const type = this.phone.isAndroid ? 'Android' : 'Ios';
    this.observabilityService.setCustomAttribute(Keys['global.deviceType'], type);
    this.observabilityService.setCustomAttribute(Keys['global.appVersion'], appVersion);
    this.observabilityService.setCustomAttribute(Keys['global.appBuild'], appBuild);
  }

  private land(run: Run, route: string): void {
    if (!run.over.aborted) void this.router.navigateByUrl(route, { replaceUrl: true });
  }

  private landAtHome(run: Run): void {
    this.storage.endLoginAttempts();
    if (!run.over.aborted) this.land(run, this.firstPage());
  }

  private fail(run: Run, prefix: string, error: unknown, about?: string): void {
    if (isHandled(error)) return;
    const event = about ? this.analytics.modalEvent(about) : null;
    const extras = errorCode(prefix, error);
    this.open(run, { type: ModalType.errorWithCode, event, extras });
  }

  private open(run: Run, { type, event, extras }: AppModalParams): void {
    if (!run.over.aborted) void this.modalService.onOpenModal(type, event, extras, run.over);
  }
}

/** True when the gateway no longer knows the refresh token. */
export function isTokenUnknown(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse)) return false;
  const body = error.error as {
    responseCode?: string | number;
    exceptionDetails?: { description?: string }[];
  } | null;
  if (error.status === 404) return String(body?.responseCode) === '203';
  if (error.status === 500) return !!body?.exceptionDetails?.[0]?.description?.includes('203');
  return error.status === 400;
}
