import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { getOriginSystem, isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { reconnectionExit } from '../../core/suspension/reconnection-exit';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { isOfLine, requestKind } from '../request-kinds';

const SOON = 'Inténtalo nuevamente en 5 minutos';
const WITH_TYPE = ['suspension2', 'cancellation2', 'migration2'];

/** A new address that could not be found, or not be kept. */
const ADDRESS: Readonly<Record<string, string>> = {
  validateAddress: 'Dirección no encontrada',
  createAccount: 'Falla en la actualización de dirección',
};

/** Category and action of the event; the trailing blank belongs to it. */
const EVENTS: Readonly<Record<string, readonly [string, string]>> = {
  temporal_suspension: ['Detalle historico suspensiones', 'error'],
  services_transfer: ['Detalle historico traslados ', 'error'],
  robbery_suspensions: ['historico corte', 'view'],
  chip_replacements: ['historico repo sim', 'view'],
  cancel_additional_service: ['Cancelar SVA', 'error'],
  'bloque-de-canales': ['Contratar SVA', 'error'],
  'decos-repetidores': ['Contratar SVA', 'error'],
  'reconexion-apc': ['reactivacion de mis servicios', 'error'],
};

/** A request, or a change of plan, has failed. What was filled in still waits below. */
@Component({
  selector: 'app-assistance-request-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      [heading]="address() || '¡Oh no, algo sucedió!'"
      [lines]="lines()"
    >
      <app-header
        [title]="kind()?.title ?? ''"
        [control]="hasArrow() ? 'back' : 'none'"
        [backTo]="home"
      />
      <ion-button (click)="leave()">
        {{ isSignOut() ? 'Salir' : 'Volver a mi línea' }}
      </ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RequestErrorPage implements OnInit {
  /** Route parameters: the request, and how much of the service it was for. */
  readonly type = input.required<string>();
  readonly cancellationType = input('');

  private readonly analytics = inject(AnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly exit = reconnectionExit();
  private readonly goHome = goHome();

  protected readonly home = `/${MainRoutes.home}`;
  // a change of plan comes from many places: its bar stays empty
  protected readonly kind = computed(() =>
    this.type() === 'migration' ? undefined : requestKind(this.type()),
  );
  private readonly isReconnection = computed(() => this.type() === 'reconexion-apc');
  protected readonly hasArrow = computed(() => isOfLine(this.type()) || this.isReconnection());
  protected readonly isSignOut = computed(() => this.isReconnection() && this.exit.isSignOut());
  protected readonly address = computed(() =>
    this.type() === 'migration2' ? rowOf(ADDRESS, this.cancellationType()) : '',
  );
  protected readonly lines = computed(() => {
    if (this.address()) return ['Intentalo nuevamente en unos minutos'];
    if (!isOfLine(this.type())) return ['Inténtalo nuevamente'];
    return WITH_TYPE.includes(this.type()) ? [SOON, 'Tipo: PAG0001'] : [SOON];
  });

  ngOnInit(): void {
    this.observabilityService.setPageViewName('pantalla de perrito');
    if (this.type() === 'migration2')
      void this.analytics.report({
        firebaseFlow: ['view_error_generico3_migra_hogar_REG', { tecnologia_origen: true }],
      });
    const [category, action] = rowOf(EVENTS, this.type()) ?? ['pageview', 'view'];
    const label = isMobileProduct(this.product)
      ? 'oh no algo sucedió - migra prepago OV'
      : 'Oh no algo sucedió';
    const dimensions = {
      dimension4: this.requestLabel(),
      dimension8: getOriginSystem(this.product),
    };
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }

  protected leave(): void {
    if (this.isSignOut()) return this.exit.leave();
    const dimension2 = customerType(this.product, true);
    void this.analytics.report({ gtm: ['Ups', 'click', 'Volver a mi linea', { dimension2 }] });
    void this.goHome();
  }

  private requestLabel(): string {
    if (this.type() === 'suspension') return 'Suspension';
    if (this.cancellationType() === 'not_set') return 'Baja';
    return `Baja - ${this.cancellationType() === 'all' ? 'Total' : 'Parcial'}`;
  }
}
