import { FaultEvent } from '../fault-events.service';

type ByWhy = Readonly<Record<string, FaultEvent>>;

/**
 * Events for the view of the adviser's page, by service and by the reason why an adviser takes over; "default" is for
 * all other reasons.
 */
const OPENED: Readonly<Record<string, ByWhy>> = {
  broadband: {
    RECONEXION: ['Reconexion pendiente-sin resolver', 'View_analisis_OR_sin_resolver'],
    MODEMOFFLINE: ['MO - Whatsapp', 'View_analisis_MO_sin resolver'],
    ERROR_FCR: ['Error FCR - Whatsapp', 'View_analisis_Error_FCR_internet'],
    PROGRESS: ['', 'view_analisis_error_progress_internet'],
    ERROR_BACKEND: ['', 'view_analisis_error_backend_internet'],
    HTTP_ERROR: ['Error HTTP - Whatsapp', 'view_analisis_error_http_internet'],
    default: ['Reinicio - Sin resolver', 'view_analisis_sin_resolver'],
  },
  cableTv: {
    RECONEXION: [
      'Reconexion pendiente-sin resolver',
      'View_analisis_TV_OR_sin_resolver',
      'view_reinicio_iptv_OR_fail',
    ],
    PROGRESS: [
      'Progreso - Sin resolver',
      'view_analisis_error_progress_tv',
      'view_analisis_error_progress_iptv_fail',
    ],
    ERROR_FCR: [
      'Error FCR - Whatsapp',
      'view_analisis_error_fcr_tv',
      'view_analisis_error_fcr_iptv_fail',
    ],
    HTTP_ERROR: [
      'Error HTTP - Whatsapp',
      'view_analisis_error_http_tv',
      'view_analisis_error_http_iptv_fail',
    ],
    ERROR_BACKEND: [
      'Error Backend - Whatsapp',
      'view_analisis_error_backend_tv',
      'view_analisis_error_backend_iptv_fail',
    ],
    default: [
      'Reinicio - Sin resolver',
      'View_reinicio_tv_fail',
      'view_reinicio_sin_resolver_iptv_fail',
    ],
  },
  mobile: {
    RESET: ['diagnostico no exitoso', 'view_analisis_error_progress_internet'],
    PROGRESS: ['diagnostico no exitoso', 'view_analisis_error_progress_internet'],
    ERROR_FCR: ['Error FCR - Whatsapp', 'View_analisis_Error_FCR_movil'],
    HTTP_ERROR: ['Error HTTP - Whatsapp', 'View_analisis_Error_HTTP_movil'],
    ERROR_BACKEND: ['Error Backend - Whatsapp', 'View_analisis_Error_Backend_movil'],
    FAULT: ['Fault sin resolver', 'View_fault_sin_resolver_movil'],
    default: ['diagnostico no exitoso', 'view_tutorial_movil_diagnostico_no_funciono'],
  },
};

const NOT_SOLVED = 'Sin resolver - Ir a whatsapp';
const NOT_WORKED = 'Ir a whatsapp - no funciono';

const PRESSED: typeof OPENED = {
  broadband: {
    RESET: [NOT_SOLVED, 'analisis_sin_resolver_click'],
    RECONEXION: ['RP-Ir a whatsapp', 'OR_ir_whatsapp_click'],
    MODEMOFFLINE: ['MO - ir a whatsapp', 'MO_ir_whatsapp_click'],
    PROGRESS: ['', 'error_progress_internet_click'],
    ERROR_BACKEND: ['', 'error_backend_internet_click'],
    HTTP_ERROR: ['', 'error_http_internet_click'],
    default: [NOT_SOLVED, 'ir_whatsapp_click'],
  },
  cableTv: {
    RECONEXION: ['RP-Ir a whatsapp', 'OR_asistencia_TV_click', 'OR_reinicio_iptv_fail_click'],
    PROGRESS: [
      'Progreso - ir a whatsapp',
      'error_progress_tv_click',
      'error_progress_iptv_fail_click',
    ],
    ERROR_BACKEND: [
      'Error Backend - ir a whatsapp',
      'error_backend_tv_click',
      'error_backend_iptv_fail_click',
    ],
    HTTP_ERROR: ['Error HTTP - ir a whatsapp', 'error_http_tv_click', 'error_http_iptv_fail_click'],
    ERROR_FCR: ['Error FCR - ir a whatsapp', 'error_fcr_tv_click', 'error_fcr_iptv_fail_click'],
    default: [NOT_SOLVED, 'reinicio_sin_resolver_tv_click', 'reinicio_sin_resolver_iptv_ir_click'],
  },
  mobile: {
    PROGRESS: [NOT_WORKED, 'error_progress_movil_click'],
    HTTP_ERROR: [NOT_WORKED, 'error_http_movil_click'],
    ERROR_BACKEND: [NOT_WORKED, 'error_backend_movil_click'],
    default: [NOT_WORKED, 'analisis_sin_resolver_click'],
  },
};

export function adviserEvent(isPressed: boolean, service: string, why: string) {
  const rows: ByWhy | undefined = (isPressed ? PRESSED : OPENED)[service];
  return rows && (rows[why] ?? rows['default']);
}
