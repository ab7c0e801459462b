import { environment } from './environment';

const { production, apiBases } = environment;

/** What the back ends of a sale are asked with, and where. */
export const orderSettings = {
  /** Scores come from the test environment wherever no real customer is scored. */
  scoringUrl: production
    ? `${apiBases.certificationGateway}/fe/customer/v3/score`
    : `${apiBases.certificationGateway}/fe/customer/v3/customer/v1/score`,
  customerSearch: { idMessage: 'Q72TOVE-83dHR5B9g2K', ipAddress: 'MERODAX01' },
} as const;
