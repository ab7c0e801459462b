import { TicketStatus } from '../tickets/ticket-status';
import { TicketUseCase } from '../tickets/use-cases';
import { ResetMessage } from './reset-view.component';

const ALERT = 'assets/icon/pantallas_dinamicas/alerta.svg';
const DONE = 'assets/icon/svg/traza/icon_complete.svg';
const INTERNET = 'assets/img/assistance/internet/';
const TV = 'assets/img/assistance/tv/';

const running = (imgModem: string, textAlet: string, boxInfo: string): ResetMessage => ({
  imgAlert: ALERT,
  textAlet,
  imgModem,
  textReboot: 'Reiniciando...',
  boxInfo,
});
const done = (
  imgModem: string,
  textAlet: string,
  boxInfo: string,
  textReboot = 'Completado',
): ResetMessage => ({ imgAlert: DONE, textAlet, imgModem, textReboot, boxInfo });

const FOUND = '¡Problema detectado!';
const MODEM = `${INTERNET}modem_reset.svg`;
const SPEED = `${INTERNET}moden-reset-velocidad.svg`;
const SPEED_DONE = '¡Listo! Ya restablecimos la velocidad de tu red';
const MODEM_DONE = '¡Ya terminamos! Reinicio de módem exitoso.';
const MODEM_RUNS = running(
  MODEM,
  FOUND,
  'Estamos reiniciando tu módem para darle una solución en línea a tu problema.',
);
const RESTORING = 'Tu servicio se está restableciendo en tus dispositivos conectados.';
const RESTORED =
  'Tu servicio se restableció. Ahora comprueba la señal en tus dispositivos conectados.';

const SETS: Readonly<Record<string, readonly ResetMessage[]>> = {
  [TicketUseCase.LENTITUD]: [
    running(SPEED, FOUND, 'Estamos procediendo a regularizar la velocidad de tu red en el módem.'),
    done(SPEED, SPEED_DONE, 'Ahora tu servicio procederá a ser regularizado.'),
    done(
      SPEED,
      SPEED_DONE,
      'Tu servicio se regularizó, compruébalo en tus dispositivos conectados.',
    ),
  ],
  [TicketUseCase.NO_NAVEGA]: [
    MODEM_RUNS,
    done(MODEM, MODEM_DONE, RESTORING),
    done(MODEM, MODEM_DONE, RESTORED),
  ],
  [TicketUseCase.WIFI]: [
    MODEM_RUNS,
    done(
      MODEM,
      '¡Listo! ahora vamos a validar la señal del Wifi',
      'Estamos comprobando el funcionamiento correcto de la señal',
      'Validando...',
    ),
    done(
      `${INTERNET}modem_reset_wifi.svg`,
      '¡Ya terminamos! Validación de la señal Wifi exitosa',
      RESTORED,
    ),
  ],
};

/**
 * Messages while the modem is reset, while the result is checked, and for the question at the end. For a slow line they
 * depend on whether the modem or only its speed was reset.
 */
export function getInternetResetMessages(
  useCase: string | null,
  ...statuses: (string | null | undefined)[]
): readonly ResetMessage[] {
  const isModemReset =
    useCase === TicketUseCase.LENTITUD &&
    statuses.includes(TicketStatus.RESET) &&
    !statuses.includes(TicketStatus.RESET_VELOCIDAD);
  return (isModemReset ? undefined : SETS[useCase ?? '']) ?? SETS[TicketUseCase.NO_NAVEGA];
}

const IPTV_DECODER = `${TV}deco_reset_iptv.svg`;
const IPTV_DONE = '¡Ya terminamos! Reinicio de deco exitoso.';
const DECODER = `${TV}deco_reset.svg`;

/**
 * Messages while the decoders restart, and for the question at the end. Television over IP has one more in between,
 * while the signal is checked.
 */
export const getTvResetMessages = (isIptv: boolean): readonly ResetMessage[] =>
  isIptv
    ? [
        running(
          IPTV_DECODER,
          FOUND,
          'Estamos reiniciando tu servicio para darle una solución en línea a tu problema.',
        ),
        done(IPTV_DECODER, IPTV_DONE, RESTORING),
        done(IPTV_DECODER, IPTV_DONE, RESTORED),
      ]
    : [
        running(
          DECODER,
          'Ahora vamos a reiniciar tu servicio',
          'El reinicio se realizará en todos tus decos Zelkoran',
        ),
        done(
          DECODER,
          '¡Ya terminamos! Reinicio de servicio exitoso.',
          'Hemos solucionado el problema con tu servicio. Comprueba tu señal de Tv.',
        ),
      ];

export const mobileResetMessage: ResetMessage = {
  imgAlert: DONE,
  textAlet: '¡Ya terminamos! Se ha regularizado el estado de tu red',
  imgModem: 'assets/img/assistance/movil/movil_reset.svg',
  boxInfo:
    'Ahora activa / desactiva el <strong>Modo Avión</strong> de tu dispositivo para capturar nuevamente la red más optima',
};
