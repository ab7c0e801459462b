import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems, ProductTypes } from '../../core/products/product-types';
import { ServiceKinds } from '../fault-codes';
import { TroubleTicket } from './ticket-records';
import { TicketUseCase } from './use-cases';

type Customer = Pick<CustomerModel, 'documentType' | 'documentNumber'> | null;
type Product = Pick<
  SelectedProduct,
  'productID' | 'identifier' | 'originSystem' | 'subProducts' | 'internetTechnology'
>;

/** Codes of the home network's use cases in the back end. */
const SubOperationCodes: Readonly<Record<string, string>> = {
  [TicketUseCase.CREDENCIALES]: '20',
  [TicketUseCase.TOGGLE_BAND]: '21',
  [TicketUseCase.BAND_STATUS]: '22',
  [TicketUseCase.DISPOSITIVOS]: '23',
  [TicketUseCase.NATEO]: '26',
  [TicketUseCase.REBOOT]: '27',
  [TicketUseCase.RESET_FACTORY]: '31',
  [TicketUseCase.REFRESH]: '55',
};

const isQost = ({ originSystem }: Product) => originSystem === OriginSystems.QOST;

/** Number by which the back end knows a service of the product; undefined where it lacks the service. */
export const getReferenceGestion = (product: Product, involvement: string): string | undefined =>
  isQost(product)
    ? product.subProducts?.find(({ productType }) => productType === involvement)?.publicId
    : product.identifier;

export const productIdentifierOf = (product: Product) =>
  product.productID === ProductTypes.INTERNET_ROUTER && !isQost(product) ? 'serviceCode' : 'phone';

const base = (customer: Customer, product: Product) => [
  { key: 'nationalIdType', value: customer?.documentType },
  { key: 'nationalId', value: customer?.documentNumber },
  { key: 'productIdentifier', value: productIdentifierOf(product) },
];

const channel = { name: 'DurOvazadavuvi', id: '3' };

/** Value of the entry about the action. Some operations have "REQUEST" by default, others have no such entry. */
function getAction(useCase: string, action?: string): string | undefined {
  if (useCase === TicketUseCase.CREDENCIALES || useCase === TicketUseCase.REFRESH)
    return action ?? 'REQUEST';
  return useCase === TicketUseCase.TOGGLE_BAND || useCase === TicketUseCase.NATEO
    ? action
    : undefined;
}

/**
 * Ticket for an operation of the home network. `band` is the band of a Wi-Fi network, as the back end writes it:
 * "2.4 GHz". Null where the product lacks the service.
 */
export function getParseBodyCreate(
  customer: Customer,
  product: Product,
  useCase: string,
  action?: string,
  band?: string,
): TroubleTicket | null {
  const involvement =
    useCase === TicketUseCase.REFRESH ? ServiceKinds.cableTv : ServiceKinds.broadband;
  const reference = getReferenceGestion(product, involvement);
  if (!reference) return null;
  const isNat = useCase === TicketUseCase.NATEO;
  const actionValue = getAction(useCase, action);
  return {
    priority: 3,
    type: 'TroubleTicket',
    description: isNat ? 'averia' : 'WIFI',
    severity: 'minor',
    subOperation: SubOperationCodes[useCase],
    ...(band && { bandFrequency: band.includes('2.4') ? '2.4' : '5' }),
    channel,
    relatedObject: { involvement, reference },
    additionalData: [
      ...base(customer, product),
      { key: 'technology', value: product.internetTechnology },
      { key: 'useCase', value: useCase },
      ...(actionValue ? [{ key: isNat ? 'accion-wifi' : 'action', value: actionValue }] : []),
    ],
  };
}

/** Ticket for a diagnosis of internet, television or a mobile line; each adds its own entries. */
export const faultTicket = (
  relatedObject: TroubleTicket['relatedObject'],
  additionalData: TroubleTicket['additionalData'],
): TroubleTicket => ({
  priority: 3,
  type: 'TroubleTicket',
  description: 'averia',
  severity: 'catastrophic',
  channel,
  relatedObject,
  additionalData,
});

/** Ticket for a fault of the television. The form adds the customer's entries. */
export function getParseBodyCreateAveria(
  customer: Customer,
  product: Product,
  useCase: string,
): TroubleTicket | null {
  const involvement = ServiceKinds.cableTv;
  const reference = getReferenceGestion(product, involvement);
  if (!reference) return null;
  return faultTicket({ involvement, reference }, [
    ...base(customer, product),
    ...(useCase === TicketUseCase.CABLEIPTV
      ? [
          { key: 'useCase', value: useCase },
          { key: 'technology', value: product.internetTechnology },
        ]
      : []),
  ]);
}
