import type { Customer, Widget } from '../customer.ts';
import { homeService } from '../products.ts';

/** Widget of a product that the assistant sells, and not the app. */
const byChat = (name: string, widgetID: number): Widget => ({
  name,
  widgetID,
  order: widgetID,
  status: true,
  elements: [
    { elementCode: 'DERIVAR_CHATBOT', elementState: true, elementName: 'DERIVAR_CHATBOT' },
  ],
});

export default {
  shows: 'television and internet, whose equipment and channels the assistant sells',
  documentType: 'DNI',
  documentNumber: '47000002',
  password: '123456',
  firstName: 'Delia',
  lastName: 'Cáceres Luna',
  email: 'delia.caceres@example.com',
  phone: '947000002',
  status: 'active',
  products: [
    homeService('internetAndTv', {
      identifier: '54700002',
      owner: '47000002',
      plan: 'Dúo 200 Mbps TV Estándar',
      price: 139.9,
      system: 'KETU',
      technology: 'FTTH',
      subProduct: { accessNetworkTechnology: 'Fiber' },
      speed: 200,
      decoders: 1,
      department: 'AREQUIPA',
      province: 'AREQUIPA',
      district: 'CAYMA',
      ubigeo: '040103',
    }),
  ],
  balances: {},
  bills: {},
  widgets: {
    without: ['ServiceEquipmentComponent', 'ServiceChannelBlockComponent'],
    also: [byChat('ServiceEquipmentComponent', 14), byChat('ServiceChannelBlockComponent', 15)],
  },
} satisfies Customer;
