import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { linesOf } from './codes.ts';

/** Paths of the pages that are made for one line. */
const pages: Record<string, string> = {
  chatbot: 'oriba-app',
  affiliation: 'afiliarme',
  zquib: 'promociones-quib',
  pasagigas: 'pasar-gigas',
  gamification: 'sorteos',
};

/** Pages that are only for mobile lines. */
const ofLines = ['affiliation', 'zquib', 'pasagigas'];

/** Operations that give the addresses of the operator's web pages. */
export default {
  'GET api-ne-customermanagement-webviewconvergent-oc/v1/webview': {
    headers: 'convergent',
    answer: ({ query, customer, origin }) => {
      const name = query.get('searchBy') ?? '';
      const page = pages[name];
      const known = [...linesOf(customer), ...(ofLines.includes(name) ? [] : customer.products)];
      if (!page || !known.some(({ identifier }) => identifier === query.get('phone')))
        return refusal(400, '400', 'Línea o página desconocida');
      const asked = new URLSearchParams({ description: query.get('description') ?? '' });
      return { body: { url: `${origin.pages}/${page}?${asked.toString()}` } };
    },
  },
  'POST weviews/v1/getPlanChangeURL': {
    headers: 'older',
    host: 'webview',
    who: ({ body, journey }) =>
      Object.values(journey.customers).find((customer) =>
        linesOf(customer).some(({ identifier }) => identifier === body['phone']),
      ),
    answer: ({ origin }) => ({ body: { url: `${origin.pages}/cambiar-plan` } }),
  },
} satisfies Operations;
