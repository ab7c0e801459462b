import { links } from './links';

const { whatsappSite } = links;

/** Settings that only the plan changes need. */
export const planSettings = {
  /** Addresses of chats with an adviser, for customers who are about to take a smaller plan. */
  adviserLinks: { mobile: `${whatsappSite}/planes-moviles`, home: `${whatsappSite}/planes-hogar` },
  /** Attribution codes for the move to fibre: for the view and the button of each step. */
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
  /** Attribution code for the end of any purchase in the store, also of a plan change. */
  planSent: 'plan-sent',
  /** Attribution codes for the plan change of a mobile line. */
  mobileEvents: {
    listOpened: 'mobile-plans',
    planChosen: 'mobile-plan-chosen',
    orderOpened: 'mobile-plan-order',
    orderRequested: 'mobile-plan-requested',
  },
} as const;
