import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a postpaid line with a pop-up, a promotional card and offers on its home',
  documentType: 'DNI',
  documentNumber: '28282828',
  password: '123456',
  firstName: 'Paula',
  lastName: 'Rojas Tello',
  email: 'paula.rojas@example.com',
  phone: '928282828',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '928282828',
      owner: '28282828',
      plan: 'Ilimitado 29.90',
      price: 29.9,
    }),
  ],
  balances: {
    '928282828': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 10_240,
          consumptionValue: 4_096,
          consumptionPercentage: 60,
          durationTime: 12,
        },
      ],
    },
  },
  bills: {},
  advertising: [
    {
      id: 'equipo-nuevo',
      type: 'POPUP_CARRUSEL',
      body: {
        imageUrl: '{content}/pictures/popup.svg',
        textBtn: 'Lo quiero',
        titleTag: 'Renueva tu equipo',
        link: '{pages}/ofertas/equipos',
        timeActionBtn: 7,
        timeCloseBtn: 3,
      },
    },
    {
      id: 'canales',
      type: 'HUNTER',
      body: {
        title: 'Un mes de canales premium',
        body: 'Pruébalos gratis en tu celular',
        imageUrl: '{content}/pictures/contratar.svg',
        imageFormat: 'Q',
        color: '#0A2540',
        fontColor: '#FFFFFF',
        link: '{pages}/ofertas/canales',
        typeLink: 'WEB',
      },
    },
    {
      id: 'gigas',
      type: 'CARRUSEL_HOME',
      body: {
        title: '',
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
  ],
} satisfies Customer;
