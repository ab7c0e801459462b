import { environment } from '../../../environments/environment';

const { certificationGateway: gateway } = environment.apiBases;

/** Codes that a partner's customers get by e-mail; whole addresses, with `setUrlExternallPath`. */
export const CodeApiPaths = {
  generate_token: `${gateway}/api-ne-custom-tokenconvergent-oc/v1/token`,
  validate_token: `${gateway}/api-ne-custom-tokenconvergent-oc/v1/validationtoken`,
} as const;
