import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const number = '14700001';

export default {
  shows: 'a trio of the newer back office, with requests of every kind and state',
  documentType: 'DNI',
  documentNumber: '47000001',
  password: '123456',
  firstName: 'Néstor',
  lastName: 'Paucar Ríos',
  email: 'nestor.paucar@example.com',
  phone: '947000001',
  status: 'active',
  products: [
    homeService('trio', {
      identifier: number,
      owner: '47000001',
      plan: 'Vazu 300 Mbps TV Estándar',
      price: 189.9,
      technology: 'FTTH',
      speed: 300,
      decoders: 1,
      department: 'LIMA',
      province: 'LIMA',
      district: 'LINCE',
      ubigeo: '150116',
    }),
  ],
  balances: {},
  bills: {},
  requests: {
    [number]: [
      {
        tipo: 1,
        tipoDesc: 'SUSPENSION',
        estadoDesc: 'COMPLETADO',
        productName: 'Vazu 300 Mbps',
        dias: 15,
        fechaSolicitud: '02/03/2026',
        fechaSuspension: '10/03/2026',
        fechaReconexion: '25/03/2026',
      },
      {
        tipo: 3,
        tipoDesc: 'MIGRACION',
        estadoDesc: 'EN PROCESO',
        productName: 'Vazu 500 Mbps',
        fechaSolicitud: '14/05/2026',
      },
      {
        tipo: 2,
        tipoDesc: 'BAJA',
        estadoDesc: 'CANCELADO',
        productName: 'Vazu 300 Mbps',
        fechaSolicitud: '20/05/2026',
        fechaBaja: '21/05/2026',
      },
      { tipo: 4, tipoDesc: 'ALTA SVA', estadoDesc: 'OTROS', fechaSolicitud: '01/06/2026' },
      { tipo: 99, tipoDesc: 'OTROS', estadoDesc: 'COMPLETADO', fechaSolicitud: '03/06/2026' },
    ],
  },
} satisfies Customer;
