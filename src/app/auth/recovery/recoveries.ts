import { InjectionToken } from '@angular/core';
import { RecoverFlowState } from '../flow-state.store';

type ByChannel = Readonly<Record<'phone' | 'mail', string>>;

/** Settings of a recovery for the pages that both recoveries use. */
export interface Recovery {
  /** Name of the recovery in addresses. It also decides the template of its messages. */
  flow: 'password-recover' | 'mail-recover';
  /** Name of the recovery in analytics. */
  word: 'cambio_clave' | 'cambio_correo';
  /** Addresses of its pages, below "/auth-tobe/". */
  pages: Readonly<
    Record<'destinations' | 'code' | 'accepted' | 'captcha' | 'blocked' | 'error', string>
  >;
  /** Page before the choice of where the code goes; without one, back leads to the sign-in. */
  start?: string;
  /** Page that opens after a captcha: the step for the code. It sends a code only if none was sent before. */
  afterCaptcha: { page: string; toPasswordStep?: string };
  /** Milliseconds before the next page opens. */
  pauses: Readonly<Record<'accepted' | 'captcha', number>>;
  /** True when back is disabled while a code is being sent. */
  disablesBack: boolean;
  events: {
    codeShown: (state: RecoverFlowState) => string;
    accepted: ByChannel;
    sentAgain: ByChannel;
    captchaLocked: string;
    blocked?: ByChannel;
    blockedLeft?: ByChannel;
  };
}

const PASSWORD: Recovery = {
  flow: 'password-recover',
  word: 'cambio_clave',
  pages: {
    destinations: 'password-recover/flow/step-1',
    code: 'password-recover/flow/step-2',
    accepted: 'password-recover/flow/step-3',
    captcha: 'password-recover/captcha',
    blocked: 'password-recover/blocked',
    error: 'password-recover/error',
  },
  afterCaptcha: { page: 'password-recover/flow', toPasswordStep: 'step-2' },
  pauses: { accepted: 1000, captcha: 0 },
  disablesBack: true,
  events: {
    codeShown: ({ infoUser }) =>
      `cambio_clave_p1_codigo_${infoUser?.type === 'phone' ? 'sms' : 'mail'}_view`,
    accepted: {
      phone: 'cambio_clave_p1_codigo_sms_check_ok',
      mail: 'cambio_clave_p1_codigo_correo_check_ok',
    },
    sentAgain: {
      phone: 'cambio_clave_p1_codigo_sms_reenviar_click',
      mail: 'cambio_clave_p1_codigo_mail_reenviar_click',
    },
    captchaLocked: 'cambio_clave_captcha_error',
    blocked: {
      phone: 'cambio_clave_bloqueo_p2_view',
      mail: 'cambio_clave_mail_bloqueo_p2_view',
    },
    blockedLeft: {
      phone: 'cambio_clave_bloqueo_inicio_click',
      mail: 'cambio_clave_mail_bloqueo_inicio_click',
    },
  },
};

const MAIL: Recovery = {
  flow: 'mail-recover',
  word: 'cambio_correo',
  pages: {
    destinations: 'mail-recover/step-1-1',
    code: 'mail-recover/step-2',
    accepted: 'mail-recover/step-3',
    captcha: 'mail-recover/captcha',
    blocked: 'mail-recover/blocked',
    error: 'mail-recover/error',
  },
  start: 'mail-recover/step-1',
  afterCaptcha: { page: 'mail-recover/step-2' },
  pauses: { accepted: 0, captcha: 100 },
  disablesBack: false,
  events: {
    codeShown: ({ hasMobileLines }) =>
      `cambio_correo_p2_${hasMobileLines ? 'codigo_sms' : 'captcha'}_view`,
    accepted: {
      phone: 'cambio_correo_p2_codigo_sms_check_ok',
      mail: 'cambio_correo_p2_codigo_sms_check_ok',
    },
    sentAgain: {
      phone: 'cambio_correo_p2_codigo_sms_reenviar_click',
      mail: 'cambio_correo_p2_codigo_sms_reenviar_click',
    },
    captchaLocked: 'cambio_correo_incorrecto_captcha_error',
  },
};

export const RECOVERIES = { password: PASSWORD, mail: MAIL } as const;

/** Recovery to which the page belongs. */
export const RECOVERY = new InjectionToken<Recovery>('RECOVERY');
