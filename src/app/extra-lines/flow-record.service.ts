import { inject, Injectable } from '@angular/core';
import { environment } from '../../environments/environment';
import { CustomerService } from '../core/customer/customer.service';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { StorageService, StoredKind } from '../core/storage/storage.service';
import { JoiningLine, LmaCustomerRequest } from './lma-records';

/** The holder of the bundle, and by which line the back end knows it. */
const HOLDER = [
  'documentType',
  'documentNumber',
  'nameJX',
  'lastNameJX',
  'phoneJX',
  'phonesJX',
] as const;
/** What is known of the line that is to join; no end of the flow keeps it. */
const JOINING = [
  'phoneJoin',
  'priceNow',
  'planNow',
  'dataPlan',
  'planOffert',
  'priceOffert',
  'renovationDay',
  'penalty',
  'ciclyBilling',
  'codeJoin',
] as const;
/** The line or invitation that a question is about. */
const ASKED = [
  'numDisenroll',
  'nameDisenroll',
  'typeDocReinvite',
  'numDocReinvite',
  'phoneReinvite',
  'nameReinvite',
  'numCancel',
  'tokenCancel',
] as const;
/** The label of the way to add a line; the JSON text of the holder; where an error came from; who was invited. */
const OTHERS = [
  'lineaSelec',
  'customerJX',
  'errorBack',
  'phoneInv',
  'phoneInvOP',
  'phoneInvNLOP',
  'typeNewLine',
] as const;

export const LmaFlowKeys = { HOLDER, JOINING, ASKED, OTHERS } as const;
/** What the question names is what its answer is about, whatever another window asks meanwhile. */
export type AskedLine = Readonly<Record<(typeof ASKED)[number], string>>;
type FlowKey = (typeof LmaFlowKeys)[keyof typeof LmaFlowKeys][number];

/** By which the home's card, and whoever else opens the flow, names the holder. */
export type LmaFlowQuery = Readonly<
  Partial<
    Record<
      'documentType' | 'documentNumber' | 'nameJX' | 'lastNameJX' | 'mobileLine' | 'mobileLines',
      string
    >
  >
>;

/** What the pages of the additional lines hand each other, in storage. */
@Injectable({ providedIn: 'root' })
export class FlowRecord {
  private readonly storage = inject(StorageService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);

  read(key: FlowKey): string {
    return this.storage.getData(key) ?? '';
  }

  readJson<T>(key: FlowKey, kind: StoredKind = 'record'): T | null {
    return this.storage.getJsonData<T>(key, kind);
  }

  keep(values: Partial<Record<FlowKey, string | number>>): void {
    for (const [key, value] of Object.entries(values)) this.storage.setData(key, String(value));
  }

  forget(...keys: readonly FlowKey[]): void {
    for (const key of keys) this.storage.removeData(key);
  }

  /** What every request says of the holder. */
  holder(): LmaCustomerRequest {
    return {
      documentType: this.read('documentType'),
      documentNumber: this.read('documentNumber'),
      phoneJX: this.read('phoneJX'),
    };
  }

  asked(): AskedLine {
    return Object.fromEntries(ASKED.map((key) => [key, this.read(key)])) as AskedLine;
  }

  /** The line that was chosen, with what the back end wants back when it joins. */
  joining(): JoiningLine {
    return {
      ...this.holder(),
      phone: this.read('phoneJoin'),
      ciclyBilling: this.read('ciclyBilling'),
      data: this.readJson('dataPlan'),
      customer: this.readJson('customerJX'),
    };
  }

  /**
   * Whose lines the flow is about: the address says so, else an earlier page has, else it is the bundle in
   * use. False when nobody is left, or when it is not the customer: nothing is stored or asked then.
   */
  takeHolder(query: LmaFlowQuery): boolean {
    if (query.documentNumber === undefined) return this.isKnown() || this.takeBundle();
    const { documentType = '', documentNumber, nameJX = '', lastNameJX = '' } = query;
    const { mobileLine: phoneJX = '', mobileLines: phonesJX = '[]' } = query;
    if (!this.isOwn(documentNumber, phoneJX, phonesJX)) return false;
    this.keep({
      documentType,
      documentNumber,
      nameJX: nameJX.split(' ')[0],
      lastNameJX,
      phoneJX,
      phonesJX,
    });
    return true;
  }

  private isKnown(): boolean {
    const [documentNumber, phoneJX, phonesJX] = [
      this.read('documentNumber'),
      this.read('phoneJX'),
      this.read('phonesJX'),
    ];
    return !!documentNumber && this.isOwn(documentNumber, phoneJX, phonesJX);
  }

  private takeBundle(): boolean {
    const { documentType, documentNumber, firstName, lastName } =
      this.customerService.selectedCustomer.current ?? {};
    const lines = linesOf(this.productService.selectedProduct.current);
    if (!lines.length || !documentNumber) return false;
    return this.takeHolder({
      documentType,
      documentNumber,
      nameJX: firstName ?? '',
      lastNameJX: lastName ?? '',
      mobileLine: lines[0],
      mobileLines: JSON.stringify(lines),
    });
  }

  /** An address can name anybody. Only builds for trying things out follow it. */
  private isOwn(documentNumber: string, line: string, lines: string): boolean {
    if (!environment.production) return true;
    const customer = this.customerService.selectedCustomer.current;
    const products = this.productService.contractedProducts.current ?? [];
    const own = [this.productService.selectedProduct.current, ...products].flatMap(linesOf);
    return (
      documentNumber === String(customer?.documentNumber) &&
      own.includes(line) &&
      parsedList(lines).every((other) => own.includes(String(other)))
    );
  }
}

type Bundle = Parameters<typeof isBundleProduct>[0] & { phonesList?: { identifier: string }[] };

const linesOf = (product: Bundle | null): string[] =>
  isBundleProduct(product) ? (product?.phonesList ?? []).map(({ identifier }) => identifier) : [];

function parsedList(text: string): unknown[] {
  try {
    const list: unknown = JSON.parse(text);
    return Array.isArray(list) ? list : [list];
  } catch {
    return [text];
  }
}
