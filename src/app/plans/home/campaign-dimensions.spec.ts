import { getappoitmentTag, getFirebaseCampaignDimensions } from './campaign-dimensions';

const sub = (...kinds: string[]) => kinds.map((productType) => ({ productType }));

it.each([
  ['keeps the internet, on fibre', ['broadband'], 'FTTH', 'Mantiene', 'Completa'],
  ['gives the internet up', ['landline'], undefined, 'Quita', 'No Tiene'],
])('reports what changes when a home %s', (_, components, internetTechnology, internet, fibre) => {
  const product = { subProducts: sub('broadband'), internetTechnology: 'HFC' };
  expect(
    getFirebaseCampaignDimensions(product, { components, moreDetails: { internetTechnology } }),
  ).toMatchObject({ componente_ba: internet, componente_fibra: fibre });
});

it.each([
  [false, {}, 'sin agendamiento'],
  [true, { withAppoitment: true }, 'SI'],
  [true, { motive: 'downsell' }, 'SLA'],
  [true, {}, 'error motivo'],
])('a visit (needed: %s, %j) is reported as "%s"', (needsScheduling, appoitmentData, expected) => {
  const offer = { moreDetails: { needsScheduling }, appoitmentData };
  expect(getappoitmentTag(offer, null)).toEqual({
    fecha_turno: 'sin fecha',
    agendamiento: expected,
  });
});
