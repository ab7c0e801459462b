/** The names under which monitoring keeps what it is told. */
export const ObservabilityAttributeKeys = {
  componentName: 'component.name',
  componentText: 'component.text',
  componentType: 'component.type',
  componentSubType: 'component.subType',
  componentUniqueId: 'component.uniqueId',
  flowName: 'flow.name',
  actionType: 'action.type',
  actionTarget: 'action.target',
  actionOrigin: 'action.origin',
  actionExternal: 'action.external',
  actionDuration: 'action.duration',
  spinnerDuration: 'app.spinner.duration',
  loadTime: 'load.time',
  loadErrorType: 'load.error.type',
  loadErrorMessage: 'load.error.message',
  currentViewUrl: 'view.current.url',
  previousViewUrl: 'view.previous.url',
  lastEventType: 'event.last.type',
  saleProductName: 'sale.product.name',
  saleProductType: 'sale.product.type',
  saleProductPrice: 'sale.product.price',
  saleType: 'sale.type',
  planChangeOrder: 'plan.change.order',
  'global.deviceType': 'global.device.type',
  'global.appVersion': 'global.app.version',
  'global.appBuild': 'global.app.build',
  'login.type': 'login.type',
  'login.credentialType': 'login.credentialType',
  'global.user.phoneNumber': 'global.user.phoneNumber',
  'global.user.idCardType': 'global.user.idCardType',
  'global.user.idCardNumber': 'global.user.idCardNumber',
  'global.user.serviceType': 'global.user.serviceType',
  'global.user.serviceId': 'global.user.serviceId',
} as const;

export type ComponentType =
  | 'CARD'
  | 'TABS'
  | 'OTHER'
  | 'SPINNER'
  | 'BUTTON'
  | 'LIST'
  | 'CHECKBOX';
export type ActionType = 'COMPONENT_LOAD' | 'NAVIGATE' | 'CLICK' | 'OPEN' | 'CLOSE' | 'CHANGE';
