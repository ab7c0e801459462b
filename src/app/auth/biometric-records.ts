import { SalesCodeRequest } from '../orders/external.service';

/** Partners' offers for which the customer may have to prove their identity. */
export type BiometricFlow = 'disney' | 'zunfo';

/** Result of a passed identity check, for the partner's page. */
export interface BiometricResponse {
  /** Code of the sale; null when the customer had proved their identity before. */
  salesId: string | null;
  status?: unknown;
  traceId: string;
  isSuccess: true;
  biometricId: string;
  /** E-mail address for the partner, when the customer has just changed it. */
  email?: string;
}

/** Details that every event of an identity check carries. The plugin that scans gets them, too. */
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
    /** "completed" when the customer has proved their identity before. */
    status?: string;
    /** One entry for each failure that counts today. */
    validationError?: unknown[];
  };
}

export interface FaceScanValidationInput extends SalesCodeRequest {
  salesId: string | null;
  nickName: string;
}
