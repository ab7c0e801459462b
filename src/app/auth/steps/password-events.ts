/** Events of the keypad, by flow and moment; their names follow no rule. */
export const PASSWORD_EVENTS: Readonly<Record<string, Readonly<Partial<Record<Moment, string>>>>> =
  {
    login: {
      start: 'login_titular_p2_clave_view',
      incorrect: 'login_titular_p2_clave_incorrecta_error',
      forgot: 'login_titular_p2_olvide_clave_click',
      show: 'login_titular_p2_mostrar__click',
      hide: 'login_titular_p2_ocultar__click',
    },
    register: {
      start: 'registro_titular_p3_clave_view',
      show: 'registro_titular_p3_mostrar__click',
      hide: 'registro_titular_p3_ocultar__click',
      showAgain: 'registro_titular_p4_mostrar__click',
      hideAgain: 'registro_titular_p4_ocultar__click',
      repeat: 'registro_titular_p4_repite_clave_view',
      mismatch: 'registro_titular_clave_incorrecta_error',
      limit: 'reg_titular_ups_clave_incorrec_err',
      back: 'registro_titular_p4_retroceder_click',
      newPassword: 'registro_titular_ups_nueva_clave_click',
    },
    // events of a registration that was started from the sign-in
    automatic: {
      start: 'reg_log_p3_clave_view',
      show: 'reg_log_p4mostrar__click',
      hide: 'reg_log_p4ocultar__click',
      showAgain: 'reg_log_p4mostrar__click',
      hideAgain: 'reg_log_p4ocultar__click',
      repeat: 'reg_log_p4_repite_clave_view',
      mismatch: 'reg_log_p4_clave_incorrecta',
      limit: 'reg_log_p4_clave_ups',
      back: 'reg_log_p4_retroceder_click',
      newPassword: 'reg_log_p4_clave_crear',
    },
  };

export type Moment =
  | 'start'
  | 'incorrect'
  | 'forgot'
  | 'show'
  | 'hide'
  | 'showAgain'
  | 'hideAgain'
  | 'repeat'
  | 'mismatch'
  | 'limit'
  | 'back'
  | 'newPassword';
