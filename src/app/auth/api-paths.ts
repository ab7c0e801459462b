export const DigitalIdentityApiPaths = {
  digitalIdentity: 'api-ne-enterprise-digitalidentity-oc/v1/digitalidentity',
} as const;
