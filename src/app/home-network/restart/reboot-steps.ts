const FOLDER = 'assets/quorvandix/autogestion-hogar/action-sheet/';

export interface RebootSheetStep {
  img: string;
  titulo: string;
  /** With bold words. */
  subtitulo: string;
  /** Above the buttons. */
  btnTitulo?: string;
  /** The main button and the other one; a step without them counts down. */
  buttons?: readonly [string, string];
}

/** Asking, restarting, reconnecting, done, and what helps when it did not. */
export const getRebootModemSteps: readonly RebootSheetStep[] = [
  {
    img: `${FOLDER}reiniciar-router-action.svg`,
    titulo: '¿Quieres reiniciar el módem?',
    subtitulo:
      'Sirve para resolver problemas de internet. <br />Este proceso <strong>tarda 5 minutos</strong> aproximadamente.',
    buttons: ['Sí, reiniciar', 'No, volver'],
  },
  {
    img: `${FOLDER}reiniciar-router-action.svg`,
    titulo: 'Reiniciando módem...',
    subtitulo: 'Recuerda que perderás la conexión mientras se completa el reinicio',
  },
  {
    img: `${FOLDER}reconectando-router-action.svg`,
    titulo: 'Reconectando internet...',
    subtitulo: 'Ya falta poco. Comprueba que enciendan todas las luces de tu módem',
  },
  {
    img: `${FOLDER}listo-reboot-action.svg`,
    titulo: '¡Listo!',
    subtitulo: 'Reinicio completo.',
    btnTitulo: '¿Funciona correctamente tu internet?',
    buttons: ['Sí, funciona', 'No, continúa el problema'],
  },
  {
    img: `${FOLDER}problema-reouter-action.svg`,
    titulo: 'Necesitamos indagar un poco más',
    subtitulo: 'Puedes realizar un diagnóstico automático o contactar con un asesor por WhatsApp',
    buttons: ['Realizar un diagnóstico rápido', 'Ir a WhatsApp'],
  },
];
