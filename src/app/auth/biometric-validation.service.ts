import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, map, Observable, of } from 'rxjs';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { ApiService } from '../core/api/api.service';
import { HeaderSets } from '../core/api/header-sets';
import { query } from '../core/api/query';
import { ProductWidget, SelectedProduct } from '../core/products/product-records';
import { ProductWidgetsService } from '../core/products/product-widgets.service';
import { AuthLoginNative2BeService } from '../core/session/auth-login-native2be.service';
import { SessionEvents } from '../core/session/session-events';
import { FaceScan, hasFaceScan } from '../platform/operator-plugins';
import {
  BiometricFlow,
  BiometricResponse,
  BiometryAnalyticsData,
  DigitalIdentityRecord,
  FaceScanValidationInput,
} from './biometric-records';

const named = (widgets: readonly ProductWidget[] | null | undefined) =>
  widgets?.find(({ name }) => name === 'BiometriaService');

const elementOf = (widget: ProductWidget, flow: string) =>
  widget.elements?.find(({ elementName }) => elementName?.trim().toUpperCase() === flow);

/** Checks, with a scan of face and document, that the person who accepts a partner's offer is the line's owner. */
@Injectable({ providedIn: 'root' })
export class BiometricValidationService {
  private readonly apiService = inject(ApiService);
  private readonly headerSets = inject(HeaderSets);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly analytics = inject(AnalyticsService);

  private firebaseData?: BiometryAnalyticsData;
  private readonly response = new BehaviorSubject<Partial<BiometricResponse> | null>({});
  /** Result of the last passed check; null or empty when there is none. Kept in memory only. */
  readonly selectedBiometricResponseInfo = this.response.asObservable();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.setBiometricResponse(null));
  }

  setBiometricResponse(response: BiometricResponse | null): void {
    this.response.next(response);
  }

  /** Returns the result of the last passed check, and forgets it: it counts for one offer only. */
  takeBiometricResponse(): BiometricResponse | null {
    const { value } = this.response;
    if (value) this.setBiometricResponse(null);
    return value?.isSuccess ? (value as BiometricResponse) : null;
  }

  /**
   * Reads one of the operator's switches: whether a flow needs the identity check or, for "contingent", whether those
   * who fail it get help in the shops. A stored "no" counts only after the back end has confirmed it.
   */
  checkBiometrics(
    product: SelectedProduct,
    flowName: BiometricFlow | 'contingent',
  ): Observable<boolean> {
    const flow = flowName.toUpperCase();
    const known = named(product.widgets);
    const element = known?.status ? elementOf(known, flow) : undefined;
    if (!element || element.elementState) return of(true);
    return this.productWidgets.getInfoProductWidget(product).pipe(
      map((widgets) => {
        const fresh = named(widgets);
        return !!fresh?.elements && (elementOf(fresh, flow)?.elementState ?? true);
      }),
      catchError(() => of(true)),
    );
  }

  /** The gateway's record of the customer's identity; null when there is none. */
  getDigitalIdentity(id: string): Observable<DigitalIdentityRecord | null> {
    return this.apiService
      .setUrlPathApiAzureTest(
        `api-ne-enterprise-digitalidentity-oc/v1/digitalidentity${query({ id })}`,
      )
      .execGetJsonAzure();
  }

  /** Runs the scan and returns the plugin's answer as text. Fails where the plugin is missing. */
  async getValidation(input: FaceScanValidationInput): Promise<string> {
    if (!hasFaceScan()) throw new Error('El plugin no está disponible.');
    const headers = this.headerSets.getHeadersFaceScan();
    // a scan takes minutes, and the plugin cannot renew its token
    await this.authLoginNative2BeService.refreshSession('poll');
    const accessToken = await this.authLoginNative2BeService.getAccessToken();
    const { answer } = await FaceScan.startValidation({
      // the plugin knows the values by their order
      values: [
        headers['ZENTA-ServiceId'],
        headers['ZENTA-Application'],
        headers['ZENTA-PID'],
        headers['ZENTA-User'],
        accessToken,
        headers['Ocp-Apim-Subscription-Key'],
        input.publicId,
        input.productType,
        input.nationalIdType,
        input.nationalId,
        input.salesId,
        input.nickName,
        'Facial',
        'string',
        JSON.stringify(this.firebaseData ?? {}),
      ],
    });
    return answer;
  }

  setFirebaseData(data: BiometryAnalyticsData): void {
    this.firebaseData = data;
  }

  /** Reports an event of the running check. */
  logEvent(name: string): void {
    void this.analytics.report({ firebasePlain: [name, { ...this.firebaseData }] });
  }
}
