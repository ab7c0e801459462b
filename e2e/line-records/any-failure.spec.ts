import { anyFailure } from '../any-failure.ts';

const toContracts = '/intranet/deeplink/contract-download';

anyFailure([
  ['eulalia', 'v1/restrictions', toContracts, 'Ver Cartilla'],
  ['eulalia', 'searchDocuments', toContracts, 'Ver Cartilla'],
  ['saturnino', 'productInventoryInfo', toContracts, 'Ver Contrato'],
  ['eulalia', 'usageconsumption', '/intranet/deeplink/asistencia', 'Consumo de datos'],
]);
