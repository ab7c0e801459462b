import { links } from './links';

const { whatsappSite } = links;

/** What only the changes of a plan read. */
export const planSettings = {
  /** Chats with an adviser, for whoever is about to take a smaller plan. */
  adviserLinks: { mobile: `${whatsappSite}/planes-moviles`, home: `${whatsappSite}/planes-hogar` },
  /** Attribution codes of the move to fibre, by step: of its view and of its button. */
  fibreEvents: {
    offer: { view: 'fibre-offer', button: 'fibre-offer-accept' },
    resume: { view: 'fibre-resume', button: 'fibre-resume-continue' },
    contract: { view: 'fibre-contract', button: 'fibre-contract-accept' },
    confirmation: { view: 'fibre-confirmation' },
    direccion1: { view: 'fibre-address-1', button: 'fibre-address-1-continue' },
    direccion2: { view: 'fibre-address-2', button: 'fibre-address-2-continue' },
    direccion3: { view: 'fibre-address-3', button: 'fibre-address-3-continue' },
    direccion4: { view: 'fibre-address-4', button: 'fibre-address-4-continue' },
  },
  /** Of the store's end of any purchase, a plan change among them. */
  planSent: 'plan-sent',
  /** Attribution codes of the plan change of a mobile line. */
  mobileEvents: {
    listOpened: 'mobile-plans',
    planChosen: 'mobile-plan-chosen',
    orderOpened: 'mobile-plan-order',
    orderRequested: 'mobile-plan-requested',
  },
} as const;
