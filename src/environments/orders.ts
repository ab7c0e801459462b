import { environment } from './environment';

const { production, apiBases } = environment;

/** Addresses and fixed fields for the back ends of a sale. */
export const orderSettings = {
  /** Address of the credit scores: real ones in the production build, test scores in any other. */
  scoringUrl: production
    ? `${apiBases.certificationGateway}/fe/customer/v3/score`
    : `${apiBases.certificationGateway}/fe/customer/v3/customer/v1/score`,
  customerSearch: { idMessage: 'Q72TOVE-83dHR5B9g2K', ipAddress: 'MERODAX01' },
} as const;
