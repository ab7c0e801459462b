import type { Operations } from '../operation.ts';

const holds = (identifier: unknown) => (product: { identifier: string }) =>
  product.identifier === identifier;

/** Bonuses of the loyalty campaigns. One of them is a move to fibre at no cost, for whoever is on cable. */
export default {
  'POST campaign-fidelizacion/v3/getAvailablePromotions': {
    headers: 'bonuses',
    who: ({ body, journey }) =>
      Object.values(journey.customers).find(({ products }) =>
        products.some(holds(body['publicId'])),
      ),
    answer: ({ body, customer }) => {
      const product = customer.products.find(holds(body['publicId']));
      const isOnCable = product?.['internetTechnology'] === 'HFC';
      if (body['marketingCampaingId'] !== 'FIXED_MIGRATION_FTTH' || !isOnCable)
        return { body: { responseCode: '1280', responseData: null } };
      const detail = { detailDescription: 'COBERTURATECNOLOGICA:FTTH' };
      return { body: { responseCode: '0', responseData: { bonoList: [{ detail }] } } };
    },
  },
} satisfies Operations;
