import { Pipe, PipeTransform } from '@angular/core';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';

type Offer = Pick<CatalogueOffer, 'components' | 'offerType' | 'productPriceWithTax'> & {
  /** "motor" for the engine, which knows this customer, "db" for the app's own database. */
  origin?: string;
};

/** Chosen filter; an empty text before there is one. */
type Filter = { name: string } | '' | null | undefined;

const AT_MOST = 4;
const byPrice = (one: Offer, other: Offer) =>
  Number(one.productPriceWithTax) - Number(other.productPriceWithTax);
const cheapest = <O extends Offer>(offers: readonly O[], fits: (offer: O) => boolean) =>
  offers.filter(fits).sort(byPrice).slice(0, AT_MOST);

/** Picks the home plans that a filter shows, in their order. */
export function offersOfFilter<O extends Offer>(
  offers: readonly O[] | null | undefined,
  filter: Filter,
): O[] {
  if (!Array.isArray(offers)) return [];
  const all = offers as readonly O[];
  const name = filter ? filter.name : '';
  if (name === 'Migra a fibra') return cheapest(all, ({ offerType }) => offerType !== 'DOWN');
  if (name === 'Completa TV')
    return cheapest(
      all,
      ({ components }) => components.length > 1 && components.includes('cableTv'),
    );
  const of = (origin: string) => all.filter((offer) => offer.origin === origin);
  return [...of('motor').sort(byPrice), ...of('db').sort((one, other) => byPrice(other, one))];
}

@Pipe({ name: 'offerCaplHogar' })
export class OfferCaplHogarPipe implements PipeTransform {
  transform<O extends Offer>(offers: readonly O[] | null | undefined, filter: Filter): O[] {
    return offersOfFilter(offers, filter);
  }
}
