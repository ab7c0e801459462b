import type { Operations } from '../operation.ts';
import { widgetsOf } from '../widgets.ts';

const family = 'api-ne-customermanagement-supportconvergent-oc/v2/';

/** Operations for the app's settings, and for the cards of a home. */
export default {
  [`GET ${family}settingsapp`]: {
    headers: 'convergent',
    open: true,
    answer: () => ({
      body: {
        statusapp: 1,
        blobstorageurl: '/api/content',
        iosappversion: '1.10.2',
        androidappversion: '1.10.2',
        updateios: 1,
        updateandroid: 1,
        loginoldios: 0,
        loginoldandroid: 0,
        ratingpopupstatus: '0',
        minnumbermonthstomakecapl: 3,
        // another address than the build has, so that tests can see which one was used
        domainloginapi: '/api/gate-dev/',
        productsexpirationtime: 24,
        newrouletteprize: 'false',
        additionalData: [
          { key: 'buyzunfo', value: 'true' },
          { key: 'biometryversion', value: '1.0.0' },
          { key: 'internetspeedmax', value: '1000' },
          { key: 'schedulingavailabledate', value: '2' },
        ],
      },
    }),
  },
  [`GET ${family}widgets`]: {
    headers: 'convergent',
    answer: ({ query, customer, origin }) => {
      const { without = [], also = [] } = customer.widgets ?? {};
      const usual = widgetsOf(customer, Number(query.get('productID')), query.get('productPS'));
      const widgetList = [...usual.filter((w) => !without.includes(w.name)), ...also];
      // some widgets lead to the operator's web pages
      const text = JSON.stringify({ widgetList }).replaceAll('{pages}', origin.pages);
      return { body: JSON.parse(text) as unknown };
    },
  },
} satisfies Operations;
