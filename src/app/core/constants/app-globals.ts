import { Injectable } from '@angular/core';

/** Icons that are named after their file. */
const plainIcons = [
  'alert_icon',
  'cell_blue_icon',
  'cell_green_icon_2',
  'cell_line_icon',
  'cell_line_gray_block_icon',
  'cell_line_gray_icon',
  'cell_line_gray_opac_icon',
  'cell_line_purple_block_icon',
  'close_black_icon',
  'close_modal',
  'compartir_datos_icon',
  'config_icon',
  'config_icon_flat',
  'data_line_gray_block_icon',
  'data_line_purple_block_icon',
  'datos_internacionales_icon',
  'eye_green_icon_2',
  'icon_question',
  'info_icon',
  'pasa_gigas_icon',
  'pin_gray_icon',
  'play_icon',
  'sms_line_gray_block_icon',
  'sms_line_purple_block_icon',
  'whatsapp_icon',
] as const;

const icons = Object.fromEntries(
  plainIcons.map((name) => [name, `./assets/icon/${name}.svg`]),
) as Record<(typeof plainIcons)[number], string>;

/** Pictures, and the result that one page of a flow leaves for the next. */
@Injectable({ providedIn: 'root' })
export class AppGlobals {
  readonly EMPTY = {
    empty_sad_phone: './assets/img/empty_sad_phone.svg',
    empty_correct_2: './assets/img/empty_correct_2.svg',
    empty_error_2: './assets/img/empty_error_2.svg',
    empty_afiliados: './assets/img/empty_afiliados.svg',
    empty_invite: './assets/img/empty_invite.svg',
    empty_question: './assets/img/empty_question.svg',
    empty_old_tech_error: './assets/icon/svg/old_tech_error.svg',
    dni_digito_verificador: './assets/img/img_dni_digito_verificador.svg',
    dni_digito_verificador_flecha: './assets/img/img_dni_digito_verificador_flecha.svg',
  } as const;

  readonly ICON = {
    ...icons,
    arrow_back_header: './assets/quorvandix/header/arrow-header.svg',
    close_menu: './assets/quorvandix/header/close_menu.svg',
    person_icon: './assets/quorvandix/header/user-header-home.svg',
    reload_icon: './assets/quorvandix/header/update-header.svg',
    chevron_down_outline: './assets/icon/chevron-down-outline.svg',
    service_error: './assets/icon/error_service.svg',
    calendar_icon: './assets/img/calendar.png',
  } as const;

  /** Additional lines: what went wrong. */
  errorProcess = {
    errPorDeuda: false,
    errLineaJX: false,
    errNoActiva: false,
    errNoAfiliado: false,
    errSoloPost: false,
    errInt48Horas: false,
    errNoAplica: false,
    errProxBen: false,
    errPedProd: false,
    error_lma: false,
    error_lma_ot: false,
    error_30_antiguedad: false,
  };

  /** Additional lines: what succeeded, or is asked. */
  success = {
    correct_af: false,
    correct_ea: false,
    correct_ma: false,
    correct_ot: false,
    correct_rg: false,
    correct_op: false,
    correct_nl: false,
    ask_rn: false,
    ask_df: false,
    ask_eln: false,
  };

  /** Whether the empty page shows its fixed message or a text of the flow. */
  emptytype = {
    manual: false,
    dinamico: false,
  };
}
