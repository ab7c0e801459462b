import { SelectedProduct } from '../../core/products/product-records';
import { HomeOffer } from './home-offer';

const isFibre = (technology: string | undefined) => technology?.toUpperCase() === 'FTTH';

/** Dimensions that say what a home keeps, gains and loses with the offer of a campaign. */
export function getFirebaseCampaignDimensions(
  { subProducts, internetTechnology }: Pick<SelectedProduct, 'subProducts' | 'internetTechnology'>,
  offer: Pick<HomeOffer, 'components' | 'moreDetails'>,
) {
  const change = (has: boolean, gets: boolean) => {
    if (has) return gets ? 'Mantiene' : 'Quita';
    return gets ? 'Completa' : 'No Tiene';
  };
  const service = (kind: string) =>
    change(
      !!subProducts?.some(({ productType }) => productType === kind),
      offer.components.includes(kind),
    );
  const internet = service('broadband');
  const staysWithout = internet === 'No Tiene' || internet === 'Quita';
  return {
    componente_ba: internet,
    componente_fija: service('landline'),
    componente_tv: service('cableTv'),
    componente_fibra: staysWithout
      ? 'No Tiene'
      : change(isFibre(internetTechnology), isFibre(offer.moreDetails?.internetTechnology)),
  };
}

const NO_VISIT: Readonly<Record<string, string>> = {
  INDISPO: 'NO',
  downsell: 'SLA',
  AGENDAR: 'OTRO DIA',
};

/** Dimensions that say when the technician comes, or why no visit was booked. */
export function getappoitmentTag(
  { moreDetails, appoitmentData }: Pick<HomeOffer, 'moreDetails' | 'appoitmentData'>,
  visit: { instalationDate?: string; scheduleRange?: string } | null | undefined,
) {
  const day = visit?.instalationDate;
  const { withAppoitment, motive = '' } = appoitmentData ?? {};
  return {
    fecha_turno: day ? `${day} ${visit.scheduleRange ?? ''}` : 'sin fecha',
    agendamiento: !moreDetails?.needsScheduling
      ? 'sin agendamiento'
      : withAppoitment
        ? 'SI'
        : (NO_VISIT[motive] ?? 'error motivo'),
  };
}
