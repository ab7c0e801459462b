import { inject, Injectable, Type } from '@angular/core';
import { from, map, Observable } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { DynamicLink, HeaderScrollService } from '../../core/products/header-scroll.service';
import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { WIDGET_CARDS, WidgetCard } from '../cards/widget-registry';
import { HiddenCardsService } from '../hidden-cards.service';
import { advertiseAgain } from '../jx-detail/advertise-again';

export interface HomeCard extends WidgetCard {
  component: Type<unknown>;
}

const MAX_NUMBER_MORE = 4;

/** Turns a widget list into cards. Stores which cards the home has: other flows and the cards read this. */
@Injectable()
export class WidgetAssembly {
  private readonly storage = inject(StorageService);
  private readonly customerService = inject(CustomerService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly hiddenCards = inject(HiddenCardsService);
  /** Links of all widgets so far: those of an earlier product stay in use. */
  private widgetInfoArray: readonly DynamicLink[] = [];

  /**
   * Cards of the page from top to bottom. Unsubscribe when another product is picked: then nothing more is
   * written for this one.
   */
  initDynamicComponent(
    widgets: readonly ProductWidget[],
    product: SelectedProduct,
  ): Observable<HomeCard[]> {
    const entries = widgets.toSorted((one, other) => one.order - other.order);
    if (entries.length) this.writeFlags(entries);
    return from(this.loadCards(entries, product)).pipe(
      map((cards) => {
        this.hiddenCards.servHideName2.set(hiddenNames(entries));
        if (entries.length) this.publish(cards, product);
        return cards.filter(({ isShortcut }) => !isShortcut);
      }),
    );
  }

  /** Stores which cards the home has. This comes first, because the cards read it when they start. */
  private publish(cards: HomeCard[], product: SelectedProduct): void {
    const shortcuts = cards.filter(({ isShortcut }) => isShortcut);
    this.headerScrollService.setDynamicComponent(shortcuts.map(({ component }) => component));
    this.customerService.setComponentsCreated(cards.map(({ selector }) => selector));
    advertiseAgain(this.storage, isBundleProduct(product));
  }

  /** Writes the flags that other flows read, also for widgets without a card. */
  private writeFlags(entries: readonly ProductWidget[]): void {
    const has = (widget: string) => entries.some(({ name }) => name === widget);
    this.storage.setConfigComponentsData('disney', has('DisneyPlusComponent'));
    this.storage.setConfigComponentsData('zunfo', has('ServiceStreamingComponent'));
    for (const entry of entries) {
      this.setStorageConfigComponente(entry);
      this.setLinkDynamicWebview(entry);
    }
  }

  private setStorageConfigComponente({ name, elements = [] }: ProductWidget): void {
    const flag = WIDGET_CARDS[name]?.flag;
    if (!flag) return;
    const isOn = elements.some((e) => e.elementCode === flag.element && e.elementState === true);
    this.storage.setConfigComponentsData(flag.name, isOn);
  }

  private setLinkDynamicWebview({ name, elements = [] }: ProductWidget): void {
    if (!WIDGET_CARDS[name]?.hasLinks) return;
    const links = elements.flatMap(({ elementName: code, elementCode: link }) =>
      code ? [{ code, link: link ?? '' }] : [],
    );
    const isKnown = links.some(({ code, link }) =>
      this.widgetInfoArray.some((known) => known.code === code && known.link === link),
    );
    if (isKnown) return;
    this.widgetInfoArray = [...this.widgetInfoArray, ...links];
    this.headerScrollService.setDynamicLinkElement(this.widgetInfoArray);
  }

  private loadCards(entries: readonly ProductWidget[], product: SelectedProduct) {
    const isStreamingSold = !!this.storage.getConfigDataKey('buyZunfo');
    const cards = entries.flatMap(({ name }) => {
      const card = WIDGET_CARDS[name];
      return card?.load && (!card.suits || card.suits(product, isStreamingSold)) ? [card] : [];
    });
    return Promise.all(
      cards.map(async (card): Promise<HomeCard> => ({ ...card, component: await card.load!() })),
    );
  }
}

/** Names of the widgets behind "Otros servicios"; those without a card count, too. */
function hiddenNames(entries: readonly ProductWidget[]): string[] {
  return entries
    .map(({ name }) => name)
    .filter((name) => name.includes('Service') && name !== 'ServiceMigraPlanComponent')
    .slice(MAX_NUMBER_MORE);
}
