import { environment } from '../../environments/environment';

export type ProductHeaderRequest = ReturnType<typeof buildProductHeaderRequest>;

/** Asks for the order service id of a product. */
export const buildProductHeaderRequest = (externalProductID: string) => ({
  QdnHeaderReq: {
    ...environment.keys.productHeader,
    serviceChannel: 'VISOR',
    application: 'VISOR',
    ipAddress: '127.0.0.1',
    transactionTimestamp: '2021-09-20T09:35:04.413-05:00', // the back end requires a time, but does not read it
    serviceName: 'RetrieveProductHeader',
    version: '1.0',
  },
  RetrieveProductHeaderRequest_data: { productComponent: { externalProductID } },
});
