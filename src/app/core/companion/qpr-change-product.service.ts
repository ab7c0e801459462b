import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom, map, merge, of, takeUntil, timeout } from 'rxjs';
import {
  QprHomeDeeplinks,
  QprPostpaidDeeplinks,
  QprPrepaidDeeplinks,
} from '../constants/qpr-deeplinks';
import { goHome } from '../go-home';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { customerLeaves } from '../navigation/customer-leaves';
import { replacePages } from '../navigation/replace-pages';
import { HeaderScrollService } from '../products/header-scroll.service';
import { selectedProductSubTitle, selectedProductTitle } from '../products/product-labels';
import { ContractedProduct } from '../products/product-records';
import { isSuspended } from '../products/product-types';
import { isSameProduct, ProductService } from '../products/product.service';
import { isSignedInByNumber } from '../session/by-number';
import { SessionEvents } from '../session/session-events';
import { ExternalSpinnerService } from '../spinner/external-spinner.service';
import { StorageService } from '../storage/storage.service';
import { awaitLine, awaitNoLine } from './awaited-line';

/** Milliseconds for the line's cards to load: longer than any answer takes. */
const PATIENCE = 30_000;

/** Selects the product that a link is for before the link opens: links of the companion call service name its kind. */
@Injectable({ providedIn: 'root' })
export class QprChangeProductService {
  private readonly storage = inject(StorageService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly productService = inject(ProductService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly ended$ = inject(SessionEvents).ended$;
  private readonly leaves$ = customerLeaves();
  private readonly modals = inject(ModalOpenerService);
  private readonly replacePages = replacePages();
  private readonly goHome = goHome();

  /** Opens a link for the product that the link names, or for the one that the customer has `chosen`. */
  async analyzeChange(target: string, chosen?: ContractedProduct): Promise<void> {
    const selected = this.productService.selectedProduct.current?.productName;
    const products = this.productService.contractedProducts.current ?? [];
    const product = chosen ?? productFor(target, selected, products);
    // a suspended product can be picked: its bill may be what is owed
    if (!product) return this.askForOther(target, isAbout(target));
    if (product === 'selected' || (await this.select(product))) await this.replacePages(target);
  }

  /**
   * Leads home, and says there that a link is not for the selected product. The customer can follow it with another one
   * that `fits`.
   */
  async askForOther(link: string, fits: (product: ContractedProduct) => boolean): Promise<void> {
    const { selectedProduct, contractedProducts } = this.productService;
    const products = contractedProducts.current ?? [];
    const others = products.filter(
      (product) => !isSameProduct(product, selectedProduct.current) && fits(product),
    );
    awaitLine(this.storage); // the home's own pop-ups would cover the question
    await this.goHome();
    const question = await this.modals.ask({
      header: others.length
        ? 'Esta opción es para otro de tus servicios'
        : `Esta opción no está disponible para ${products.length > 1 ? 'tus servicios' : 'tu servicio'}`,
      message: others.length
        ? '¿Con cuál quieres continuar?'
        : isSignedInByNumber(this.storage)
          ? 'Si es para otro de tus servicios, ingresa por la opción “Todos mis productos”'
          : undefined,
      buttons: [
        ...others.map((product, index) => ({
          text: `${selectedProductSubTitle(product)} ${selectedProductTitle(product)}`,
          role: String(index),
        })),
        { text: others.length ? 'Ahora no' : 'Entiendo', role: 'cancel' },
      ],
    });
    // not by handlers of the buttons: the second of two quick taps would call them again
    void question.onDidDismiss().then(({ role }) => {
      const picked = others.find((_, index) => String(index) === role);
      if (picked) void this.analyzeChange(link, picked);
      else awaitNoLine(this.storage);
    });
  }

  /** Lets the home select the product and load its cards. False when they do not come, or the customer leaves first. */
  private async select(product: ContractedProduct): Promise<boolean> {
    awaitLine(this.storage);
    this.spinner.showExternalSpinner$();
    await this.goHome();
    const loaded$ = this.productService.selectedProduct.pipe(
      filter((now) => !!now?.widgets && isSameProduct(now, product)),
      map(() => true),
      timeout({ first: PATIENCE, with: () => of(false) }),
      takeUntil(merge(this.ended$, this.leaves$)),
    );
    this.headerScrollService.setCurrentProduct(product, true);
    const isLoaded = await firstValueFrom(loaded$, { defaultValue: false });
    // the home hides its spinner when its cards are there; the link's page may then show its own
    if (isLoaded)
      await firstValueFrom(this.spinner.getExternalSpinner$().pipe(filter(({ show }) => !show)));
    else this.spinner.hideExternalSpinner$(); // another link may have opened in place of the home
    awaitNoLine(this.storage);
    // the next link may have selected another product meanwhile
    return isLoaded && isSameProduct(this.productService.selectedProduct.current, product);
  }
}

const KINDS: readonly { links: readonly string[]; names: readonly string[] | 'home' }[] = [
  { links: QprPostpaidDeeplinks, names: ['Postpago', 'Zelkoran Total'] }, // a bundle has postpaid lines
  { links: QprHomeDeeplinks, names: 'home' },
  { links: QprPrepaidDeeplinks, names: ['Prepago', 'Rodived'] },
];
const LINES = ['Postpago', 'Prepago', 'Rodived'];

/** The products that a link is about; undefined when it is about any. */
const namesFor = (target: string) =>
  // accents in a link may come encoded
  KINDS.find(({ links }) => links.some((link) => link === target || encodeURI(link) === target))
    ?.names;

/** Says whether a link is about a product, whatever the product's state. */
const isAbout = (target: string) => {
  const names = namesFor(target);
  return ({ productName }: ContractedProduct) =>
    names === 'home' ? !LINES.includes(productName) : !!names?.includes(productName);
};

/** Finds the product for a link; undefined when the customer has no such product that works. */
export function productFor(
  target: string,
  selected: string | undefined,
  products: readonly ContractedProduct[],
): ContractedProduct | 'selected' | undefined {
  const names = namesFor(target);
  if (!names) return 'selected';
  const working = products.filter((product) => !isSuspended(product));
  if (names === 'home')
    return LINES.includes(selected ?? '')
      ? working.find(({ productName }) => !LINES.includes(productName))
      : 'selected';
  if (selected === names[0]) return 'selected';
  // the names are in order of preference
  const named = names.flatMap((name) => working.filter((product) => product.productName === name));
  return selected === named[0]?.productName || (names.includes(selected ?? '') && !named.length)
    ? 'selected'
    : named[0];
}
