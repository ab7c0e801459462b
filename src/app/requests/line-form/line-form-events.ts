import { GtmDimensions } from '../../core/analytics/gtm.service';
import { SelectedProduct } from '../../core/products/product-records';
import { RequestAnalyticsService } from '../request-analytics.service';
import { LineFormType, requestKind } from '../request-kinds';
import { getProductNamePrefix } from '../request-labels';

/** Label of the view, category of the taps, and category of the last tap, by request. */
const ROWS: Readonly<Record<LineFormType, readonly [view: string, category: string, end: string]>> =
  {
    suspension2: ['SUSP - Paso 1', 'suspension nuevo', 'suspension nuevo'],
    cancellation2: ['Baja nuevo- Paso 1', 'baja nuevo', 'baja nuevo'],
    temporal_suspension: [
      'historico suspensiones p1',
      'Detalle historico suspensiones',
      'Suspensiones temporales',
    ],
    services_transfer: [
      'detalle historico traslados - P1',
      'Detalle historico traslados',
      'Traslados de servicios',
    ],
    robbery_suspensions: [
      'historico corte p1',
      'Detalle historico por robo',
      'Suspensiones y bloqueos por robo',
    ],
    chip_replacements: [
      'historico repo sim p1',
      'Detalle historico repo sim',
      'Reposiciones de chip',
    ],
    cancel_additional_service: ['Cancelar SVA', 'Cancelar SVA', 'Cancelar SVA'],
    'decos-repetidores': ['Contratar SVA - P1', 'Contratar SVA', 'Contratar SVA'],
    'bloque-de-canales': ['Contratar SVA - P1', 'Contratar SVA', 'Contratar SVA'],
  };
const tipoBaja = (scope: string) => (scope === 'all' ? { tipo_baja: 'todo mi servicio' } : {});

/** Reports what happens on the form for lines. */
export class LineFormEvents {
  constructor(
    private readonly analytics: RequestAnalyticsService,
    private readonly product: () => SelectedProduct,
  ) {}

  view(type: LineFormType, scope: string): void {
    this.push('pageview', 'view', ROWS[type][0]);
    if (type === 'cancellation2')
      this.analytics.log('view_paso3_bajas_seleccionar_motivo', tipoBaja(scope));
    if (type === 'cancel_additional_service') this.logOfAddOn('view_bloques_p1_desafiliacion');
  }

  reason(type: LineFormType, reason: string, scope: string): void {
    // a copy asks for no reason: the preset reason is reported under the name of the copy
    this.push(requestKind(type)?.copyOf ? type : ROWS[type][1], 'click', reason);
    if (type === 'suspension2') this.analytics.log(`suspension_click_${reason}`);
    if (type === 'cancellation2') this.analytics.log(`bajas_click_${reason}`, tipoBaja(scope));
  }

  addOn(type: LineFormType, name: string): void {
    this.push(ROWS[type][1], 'click', name);
  }

  terms(type: LineFormType, from: 'checkbox' | 't&c', scope: string, addOn?: string): void {
    const isOfChannels = type === 'bloque-de-canales';
    this.push(ROWS[type][1], 'click', from, isOfChannels ? { dimension9: addOn } : {});
    const isBox = from === 'checkbox';
    if (type === 'suspension2') {
      this.analytics.log('suspension_click_tyc');
      this.analytics.log('suspension_click_acepto');
    }
    if (type === 'cancellation2')
      this.analytics.log(isBox ? 'bajas_click_acepto' : 'bajas_click_contrato', tipoBaja(scope));
    if (type === 'cancel_additional_service')
      this.logOfAddOn(`bloques_p1_desafiliacion_click_${isBox ? 'checkbox' : 'tyc'}`);
  }

  question(scope: string): void {
    this.analytics.log('bajas_click_continuar_p3', tipoBaja(scope));
  }

  suspension(days: number): void {
    this.push('suspension nuevo', 'click', 'continuar', { dimension11: days });
    this.analytics.log('suspension_click_continuar_p1', { periodo: `${days} dias` });
  }

  end(type: LineFormType, dimension14: string, dimension9?: string): void {
    const more = dimension9
      ? { dimension9, dimension14 }
      : type === 'cancellation2'
        ? { dimension14 }
        : {};
    this.push(ROWS[type][2], 'click', 'continuar', more);
  }

  private push(category: string, action: string, label: string, more?: GtmDimensions): void {
    const dimension5 = this.product().productName;
    this.analytics.pushWithOrigin(category, action, label, { dimension5, ...more });
  }

  private logOfAddOn(event: string): void {
    const nombre_producto = getProductNamePrefix(this.product().productID);
    this.analytics.log(event, {}, { nombre_producto });
  }
}
