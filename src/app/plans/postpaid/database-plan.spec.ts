import { PlanDictionary } from '../parts/plan-dictionary';
import { asHomeOffer, databasePlans, fitsFilter } from './database-plan';

it('reads the services of a plan, in any order, and leaves out plans of an unknown kind', () => {
  const plan = (productID: string) => ({
    name: 'Dúo S/99.90',
    description: 'cableTv, broadband, img:https://a.example/b.png',
    aditionalData: [{ key: 'productID', value: productID }],
  });
  const plans = databasePlans([plan('5'), plan('99')]);
  expect(plans.map(({ components }) => components)).toEqual([['cableTv', 'broadband']]);
  const fits = ['Todos', 'Vazu', 'Dúo', 'Internet', 'TV'].filter((f) => fitsFilter(plans[0], f));
  expect(fits).toEqual(['Todos', 'Dúo']);
});

it.each([
  ['1', 'Zelkoran Total'],
  ['2', 'Vazu Zelkoran'],
])('calls a plan of kind %s "%s" on its card', (productID, name) => {
  const [plan] = databasePlans([
    {
      name: 'Plan S/199.90',
      description: 'landline, broadband, cableTv',
      aditionalData: [{ key: 'productID', value: productID }],
    },
  ]);
  expect(PlanDictionary[asHomeOffer(plan).keyOfferMap!]?.name).toBe(name);
});
