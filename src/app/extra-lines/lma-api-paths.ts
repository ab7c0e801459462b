import { environment } from '../../environments/environment';

/** With `setUrlPathApi`. */
export const OrdersBackendBase = { uri_general: environment.apiBases.orders } as const;

export const LmaApiPaths = {
  getOffer: 'api/v1/getOffer',
  validateCustomer: 'api/v1/validateCustomer',
  retriveLinesV2: 'api/v2/retriveLines',
  validateLineV2: 'api/v2/validateLine',
} as const;

export const LmaLineInventoryApiPaths = {
  validateLineInvV2: 'api/v2/validateLineInv',
} as const;

export const LmaConditionApiPaths = {
  acceptConditionV2: 'api/v2/acceptCondition',
} as const;

export const LmaNewLineApiPaths = {
  createInvAltaV2: 'api/v2/createInvAlta',
} as const;

export const LmaPortabilityApiPaths = {
  createInvPorta: 'api/v1/createInvPorta',
} as const;

export const LmaAffiliatesApiPaths = {
  afiliantesRetrive: 'api/v1/affiliates/retrieve',
} as const;

export const LmaResendApiPaths = {
  resend: 'api/v1/Resend',
} as const;

export const LmaDisenrollApiPaths = {
  disenroll: 'api/v1/Disenroll',
} as const;

export const LmaCancelApiPaths = {
  cancel: 'api/v1/Cancel',
} as const;
