import { SalesCodeRequest } from '../orders/external.service';

/** The partners' offers that ask for a check. */
export type BiometricFlow = 'disney' | 'zunfo';

/** What a partner's page learns of a check that was passed. */
export interface BiometricResponse {
  /** Code of the sale; null when the customer was known already. */
  salesId: string | null;
  status?: unknown;
  traceId: string;
  isSuccess: true;
  biometricId: string;
  /** Address that the partner writes to, when the customer has just changed it. */
  email?: string;
}

/** Details that go with every event of a check, and to the plugin. */
export interface BiometryAnalyticsData {
  documento?: string;
  tipo_documento?: string;
  numero_cliente?: string;
  tipo_cliente: string;
  tipo_producto: string;
  flow: BiometricFlow;
  entrypoint: string;
}

export interface DigitalIdentityRecord {
  status?: unknown;
  digitalIdentity?: {
    /** "completed" when the customer has proved his identity before. */
    status?: string;
    /** One entry for each failure that counts today. */
    validationError?: unknown[];
  };
}

export interface FaceScanValidationInput extends SalesCodeRequest {
  salesId: string | null;
  nickName: string;
}
