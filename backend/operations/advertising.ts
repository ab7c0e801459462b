import type { Advertising, Customer } from '../customer.ts';
import type { Operation, Operations } from '../operation.ts';

const family = 'api-ne-customerself-advertising-oc/v1/';

/** Offers for customers who have none of their own. */
const usual: Advertising[] = [
  {
    id: 'gigas-y-hogar',
    type: 'CARRUSEL_HOME',
    body: {
      title: 'Hola |USERNAME|, mira lo que tenemos para ti',
      contentReel: [
        {
          image: '{content}/pictures/offer-1.svg',
          title: 'Duplica tus gigas por tres meses',
          link: 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=descubre',
        },
        {
          image: '{content}/pictures/offer-2.svg',
          title: 'Repetidor para toda la casa',
          link: '{pages}/ofertas/internet',
        },
      ],
    },
  },
];

const advertises: Operation = {
  headers: 'advertising',
  who: ({ query, journey }) =>
    Object.values(journey.customers).find(
      ({ documentNumber }: Customer) => documentNumber === query.get('documentNumber'),
    ),
  answer: ({ customer, origin }) => ({
    body: (customer.advertising ?? usual).map(({ id, type, body }) => ({
      advertisingId: id,
      templateType: type,
      templateBody: JSON.stringify(body)
        .replaceAll('{content}', origin.content)
        .replaceAll('{pages}', origin.pages),
    })),
  }),
};

/** Advertising of the home. A development build asks at the shorter path. */
export default {
  [`GET ${family}advertising/v1/advertises`]: advertises,
  [`GET ${family}advertises`]: advertises,
} satisfies Operations;
