import { Type } from '@angular/core';
import { ProductWidget } from '../../core/products/product-records';
import { WIDGET_CARDS } from './widget-registry';

export interface HomeCard {
  selector: string;
  component: Type<unknown>;
}

/** The cards of a widget list from top to bottom, with their code loaded. */
export async function assembleCards(widgets: readonly ProductWidget[]): Promise<HomeCard[]> {
  const inOrder = widgets.toSorted((one, other) => one.order - other.order);
  const cards = inOrder.flatMap(({ name }) => WIDGET_CARDS[name] ?? []);
  return Promise.all(
    cards.map(async ({ selector, load }) => ({ selector, component: await load() })),
  );
}
