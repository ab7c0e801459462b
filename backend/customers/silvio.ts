import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '14850001',
  owner: '48500001',
  plan: 'Vazu 300 Mbps TV Estándar',
  price: 189.9,
  system: 'KETU',
  technology: 'HFC',
  speed: 300,
  decoders: 3,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LINCE',
  ubigeo: '150116',
});

/** Open port, in the fields that `PortForwardingRule` explains. */
const rule = {
  indexNat: '1',
  ssid: '200.48.225.130',
  latencyLevel: '192.168.1.20',
  locked: 'TCP/UDP',
  deviceIp: '3074',
  deviceMac: '3075',
  hostName: '3074',
  bandFrecuency: '3075',
  deviceId: 'Hitron HFC',
};

export default {
  shows: 'a cable modem with two open ports, one of them damaged, and three decoders',
  documentType: 'DNI',
  documentNumber: '48500001',
  password: '123456',
  firstName: 'Silvio',
  lastName: 'Tamayo Rivas',
  email: 'silvio.tamayo@example.com',
  phone: '948500001',
  status: 'active',
  products: [trio],
  balances: {},
  portRules: {
    '14850001': [
      { ...rule, password: 'Mi Consola', status: 'ENABLED' },
      { ...rule, password: 'Camara', indexNat: '2', locked: 'TCP', status: 'off' },
    ],
  },
  bills: { '14850001': [bill(trio, 12, 189.9)] },
} satisfies Customer;
