import { goHome } from '../../core/go-home';
import { FAILED } from '../../shared/result/failed';
import { Result } from '../../shared/result/result.page';
import { backFromDataUse } from './back-from-data-use';

export const failed = (): Result => ({
  ...FAILED,
  header: { title: 'Consumo de datos', backTo: backFromDataUse(), quiet: true },
  lines: ['Inténtalo nuevamente en 5 minutos'],
  buttons: { 'VOLVER A MI LINEA': goHome() },
});
