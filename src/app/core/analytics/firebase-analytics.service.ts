import { inject, Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';
import { CustomerModel, CustomerService } from '../customer/customer.service';
import { localTime } from '../dates';
import { ContractedProduct, SelectedProduct } from '../products/product-records';
import { isPrepaidProduct, ProductTypes } from '../products/product-types';
import { ProductService } from '../products/product.service';
import { getBalanceInternetSpeed } from '../products/plan-data';
import { StorageService } from '../storage/storage.service';
import { customerTypeLabel } from './customer-type';

type Parameters = Readonly<Record<string, unknown>>;
/** The selected product, or a line of the bundle. */
export type ReportedProduct = ContractedProduct &
  Pick<Partial<SelectedProduct>, 'internetTechnology'>;

const { JX, POSTPAGO } = ProductTypes;

const DESCRIPTIONS: Readonly<Record<number, string>> = {
  1: 'JX',
  3: 'TV+Fijo',
  4: 'Internet+Fijo',
  5: 'Internet+TV',
  6: 'Fijo',
  7: 'Internet',
  8: 'TV',
  10: 'Rodived',
  11: 'Prepago',
  12: 'Postpago JX',
  13: 'JX Trio',
  14: 'Internet',
};

const FLOW_DIMENSIONS = [
  'tecnologia_origen',
  'tecnologia_destino',
  'producto',
  'tipo_migracion',
  'codigo_pedido',
  'tipo_baja',
  'periodo',
  'tipo_transaccion',
  'zona_vrelta',
  'precio',
  'bono',
  'descuento',
];

/** Sends events to Firebase, with details of the customer and the product. */
@Injectable({ providedIn: 'root' })
export class FirebaseAnalyticsService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  logFirebaseEvent(name: string, params: Parameters = {}): void {
    void tell('firebase', normalised(name), params).catch(() => undefined);
  }

  getProductType(product: ReportedProduct | null): string {
    if (!product) return '';
    if (product.productID === POSTPAGO)
      return `${product.values?.name ?? ''} ${getBalanceInternetSpeed(this.storage)}GB`;
    const speed = product.internetSpeed ? `${product.internetSpeed} Mbps` : '';
    return `${customerTypeLabel(product?.productID)} ${DESCRIPTIONS[product.productID] ?? ''} ${speed}`;
  }

  setFirebaseBasicDimensions(
    name: string,
    product: ReportedProduct | null,
    customer: CustomerModel | null,
    extras?: Parameters | null,
  ): void {
    this.logFirebaseEvent(name, { ...this.basicDimensions(product, customer), ...extras });
  }

  setFirebaseDynamicDimensions(name: string, flow: Parameters = {}, extras?: Parameters): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    this.logFirebaseEvent(
      name,
      withoutEmpty({
        ...this.basicDimensions(product, customer),
        ...flowDimensions(flow),
        tecnologia_origen: flow['tecnologia_origen'] ? product?.internetTechnology : null,
        ...extras,
      }),
    );
  }

  setFirebaseNewDimensions(
    name: string,
    product: ReportedProduct | null = null,
    customer: CustomerModel | null = null,
    flow: Parameters = {},
    extras?: Parameters | null,
  ): void {
    const about = product ?? this.productService.selectedProduct.current;
    const who = customer ?? this.customerService.selectedCustomer.current;
    const isHomeService = about?.productID !== POSTPAGO && !isPrepaidProduct(about);
    this.logFirebaseEvent(
      name,
      withoutEmpty({
        ...this.basicDimensions(about, who),
        correo: who?.email,
        estado_saldo: null,
        ciclica: renewalDate(about),
        ...flowDimensions(flow),
        tecnologia_origen: isHomeService ? about?.internetTechnology : null,
        tipo_documento: who?.documentType,
        nombre: who?.firstName,
        ...extras,
      }),
    );
  }

  setFirebaseTagueoError(
    name: string,
    product: ReportedProduct | null = null,
    customer: CustomerModel | null = null,
    _flow?: Parameters,
    extras?: Parameters | null,
  ): void {
    const { documento, numero_cliente, tipo_cliente, tipo_producto } = this.basicDimensions(
      product ?? this.productService.selectedProduct.current,
      customer ?? this.customerService.selectedCustomer.current,
    );
    const known = { documento, numero_cliente, tipo_cliente, tipo_producto };
    this.logFirebaseEvent(name, withoutEmpty({ ...known, ...extras }));
  }

  private basicDimensions(product: ReportedProduct | null, customer: CustomerModel | null) {
    return {
      documento: customer ? customer.documentNumber : product?.values?.relatedPartyNationalID,
      numero_cliente: product?.identifier,
      tipo_cliente: customerTypeLabel(product?.productID),
      tipo_producto: this.getProductType(product).trim(),
      service_ID: this.storage.getServiceID(),
      hora: localTime(),
    };
  }
}

/** Name in the form that Firebase accepts: letters without accents, digits and "_", at most 40. */
function normalised(name: string): string {
  return name
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/\s+/g, '_')
    .replace(/\W/g, '')
    .slice(0, 40);
}

function flowDimensions(flow: Parameters): Parameters {
  return Object.fromEntries(FLOW_DIMENSIONS.map((key) => [key, flow[key] || null]));
}

function renewalDate(product: ReportedProduct | null): string | undefined {
  if (product?.productID === POSTPAGO) return product.renovationDate;
  return product?.productID === JX ? product.phonesList?.[0]?.renovationDate : undefined;
}

/** Leaves out fields without a value, also inside nested records. */
function withoutEmpty(params: Parameters): Parameters {
  return JSON.parse(
    JSON.stringify(params, (_, value: unknown) => value ?? undefined),
  ) as Parameters;
}
