import { Component, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  Observable,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerTypeLabel } from '../../core/analytics/customer-type';
import { ObservabilityAttributeKeys as Keys } from '../../core/analytics/observability-attributes';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { ExternalService, SalesCodeRequest } from '../../orders/external.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { BiometricFlow, BiometricResponse, DigitalIdentityRecord } from '../biometric-records';
import { BiometricValidationService } from '../biometric-validation.service';
import { BiometriaErrorComponent } from './biometria-error.component';
import { BiometriaFalloPruebaVidaComponent } from './biometria-fallo-prueba-vida.component';
import { BiometriaPasoInicialComponent } from './biometria-paso-inicial.component';
import { BiometriaSinIntentosComponent } from './biometria-sin-intentos.component';
import { takePartnerMail } from './check-notes';
import { BiometricErrorKind, FaceScanValidationAnswer, failureKind, scanData } from './scan-answer';

/** Scans that a customer may try in a day; the gateway counts the failed ones. */
const intentosTotales = 4;

/** Services of a home that the gateway may know. The first one in this order that the product has is sent. */
const HOME_SERVICES = ['cableTv', 'broadband', 'landline'];

/**
 * Checks the customer's identity for a partner's offer. The offer's page then replaces this page: if back led here, the
 * customer would be sent on again and could buy a second time.
 */
@Component({
  selector: 'app-biometria-inicial',
  imports: [
    BiometriaErrorComponent,
    BiometriaFalloPruebaVidaComponent,
    BiometriaPasoInicialComponent,
    BiometriaSinIntentosComponent,
  ],
  template: `
    @switch (errorType()) {
      @case ('unprepared') {
        <app-biometria-error (retry)="retry.next()" (home)="goHome()" />
      }
      @case ('failed') {
        <app-biometria-fallo-prueba-vida
          [typeError]="typeError()"
          [intentosPendientes]="intentosPendientes()"
          [contingent]="contingent()"
          (retry)="retry.next()"
          (home)="goHome()"
        />
      }
      @case ('no attempts') {
        <app-biometria-sin-intentos [contingent]="contingent()" (home)="goHome()" />
      }
      @default {
        <app-biometria-paso-inicial
          [readyToScan]="readyToScan()"
          [disableButton]="disableButton()"
          (iniciarBiometria)="scan()"
        />
      }
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class BiometriaInicialPage implements OnInit {
  readonly flow = input.required<BiometricFlow>();
  readonly entrypoint = input<string>();

  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly externalService = inject(ExternalService);
  private readonly preSale = inject(PreSaleRecordService);
  private readonly biometriaService = inject(BiometricValidationService);
  private readonly analytics = inject(AnalyticsService);
  protected readonly goHome = goHome();
  private readonly selectedProduct = inject(ProductService).selectedProduct.current;
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly left = pageLeft();

  /** Problem that the page shows; null while it shows the first step. */
  protected readonly errorType = signal<'unprepared' | 'failed' | 'no attempts' | null>(null);
  protected readonly typeError = signal<BiometricErrorKind>('genericError');
  protected readonly intentosPendientes = signal(intentosTotales);
  protected readonly readyToScan = signal(false);
  /** True while a scan runs, and until a failed one is tried again. */
  protected readonly disableButton = signal(false);
  protected readonly contingent = signal(false);
  protected readonly retry = new Subject<void>();
  private salesId: string | null = null;

  private readonly line: SalesCodeRequest;
  private readonly identityId: string;

  constructor() {
    const { selectedProduct: product, customer } = this;
    const services = product?.subProducts ?? [];
    const service = HOME_SERVICES.map((type) =>
      services.find(({ productType }) => productType === type),
    ).find(Boolean);
    // in the order in which the back end expects them
    this.line = {
      nationalIdType: customer?.documentType ?? '',
      nationalId: customer?.documentNumber ?? '',
      publicId: service?.publicId ?? '',
      productType: service?.productType ?? '',
    };
    this.identityId = this.line.publicId + this.line.nationalIdType + this.line.nationalId;

    this.storage.setNewServiceID();
    focusSteps(this.errorType);
    whileInView(() =>
      this.retry
        .pipe(
          startWith(undefined),
          switchMap(() => this.prepare()),
        )
        .subscribe(),
    );
    if (product)
      whileInView(() =>
        this.biometriaService
          .checkBiometrics(product, 'contingent')
          .subscribe((isOn) => this.contingent.set(isOn)),
      );
  }

  ngOnInit(): void {
    const { selectedProduct, customer } = this;
    this.biometriaService.setFirebaseData({
      documento: customer?.documentNumber,
      tipo_documento: customer?.documentType,
      numero_cliente: selectedProduct?.identifier,
      tipo_cliente: customerTypeLabel(selectedProduct?.productID),
      tipo_producto: this.analytics.productType().trim(),
      flow: this.flow(),
      entrypoint: this.entrypoint() ?? '',
    });
    this.biometriaService.logEvent('view_biometria_instrucciones');
  }

  protected scan(): void {
    if (this.disableButton()) return;
    const nickName = this.customer?.fullName ?? '';
    defer(() => {
      this.disableButton.set(true);
      this.spinner.showExternalSpinner$({ text: 'Cargando...' });
      return this.biometriaService.getValidation({
        ...this.line,
        salesId: this.salesId,
        nickName,
      });
    })
      .pipe(
        tap((text) => this.judge(JSON.parse(text) as FaceScanValidationAnswer)),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({ error: () => this.errorType.set('failed') });
  }

  /** Asks whether the customer still has to prove their identity, and has attempts left. If so, opens a sale. */
  private prepare(): Observable<unknown> {
    this.errorType.set(null);
    this.typeError.set('genericError');
    this.disableButton.set(false);
    this.spinner.showExternalSpinner$({ text: 'Cargando...' });
    return this.biometriaService.getDigitalIdentity(this.identityId).pipe(
      switchMap((identity) => (this.checkIdentity(identity) ? this.openSale() : EMPTY)),
      catchError((error: unknown) => {
        if (!isHandled(error)) this.errorType.set('unprepared');
        return EMPTY;
      }),
      finalize(() => this.spinner.hideExternalSpinner$()),
    );
  }

  /** Ends the check when the identity is proved already, or no attempts are left. Returns whether a scan may follow. */
  private checkIdentity(identity: DigitalIdentityRecord | null): boolean {
    if (identity?.digitalIdentity?.status === 'completed') {
      this.complete({ salesId: null, status: identity.status, traceId: '' });
      return false;
    }
    if (!identity) return true;
    const failures = identity.digitalIdentity?.validationError?.length ?? 0;
    this.intentosPendientes.set(intentosTotales - failures);
    if (failures < intentosTotales) return true;
    this.errorType.set('no attempts');
    return false;
  }

  private openSale(): Observable<unknown> {
    return this.externalService.getSalesID(this.line).pipe(
      tap((reply) => {
        if (!reply?.uniqueCode) throw new Error('The sale has no code.');
        this.salesId = reply.uniqueCode;
        // the partner's page sells under this code
        this.preSale.add({ salesID: this.salesId });
        this.readyToScan.set(true);
      }),
    );
  }

  private judge(answer: FaceScanValidationAnswer): void {
    const data = scanData(answer);
    if (answer.isSuccess === true) {
      this.report('exitosa', 'Biometria completada');
      const { salesId } = this;
      return this.complete({ salesId, status: answer.status, traceId: data.traceId ?? '' });
    }
    this.intentosPendientes.update((left) => Math.max(0, left - 1));
    this.typeError.set(failureKind(data));
    this.report('fallida', 'Biometria fallida');
    this.errorType.set('failed');
  }

  private complete(check: Pick<BiometricResponse, 'salesId' | 'status' | 'traceId'>): void {
    const email = takePartnerMail(this.storage);
    this.biometriaService.setBiometricResponse({
      ...check,
      isSuccess: true,
      biometricId: this.identityId,
      ...(email !== null && { email }),
    });
    void this.router.navigateByUrl(`/intranet/${this.flow()}`, { replaceUrl: true });
  }

  private report(outcome: string, flowName: string): void {
    this.biometriaService.logEvent(`view_biometria_biometria_${outcome}`);
    const attributes = {
      [Keys.componentName]: 'Plugin Biometria',
      [Keys.componentType]: 'OTHER',
      [Keys.actionType]: 'COMPONENT_LOAD',
      [Keys.flowName]: flowName,
    };
    void this.analytics.report({ action: ['load', attributes] });
  }
}
