const FOLDER = 'assets/quorvandix/autogestion-hogar/';

export interface RebootSheetStep {
  img?: string;
  titulo: string;
  /** Text with bold words. */
  subtitulo: string;
  /** Line above the buttons. */
  btnTitulo?: string;
  /** Labels of the main button and the other one; a step without them counts down. */
  buttons?: readonly [string, string];
  /** Icon of the other button. */
  icon?: string;
}

/** Numbers of the steps, the same for both sheets. */
export const RebootStep = { ASK: 0, RESTARTING: 1, RECONNECTING: 2, DONE: 3, HELP: 4 } as const;

const help: RebootSheetStep = {
  img: `${FOLDER}action-sheet/problema-reouter-action.svg`,
  titulo: 'Necesitamos indagar un poco más',
  subtitulo: 'Puedes realizar un diagnóstico automático o contactar con un asesor por WhatsApp',
  buttons: ['Realizar un diagnóstico rápido', 'Ir a WhatsApp'],
  icon: `${FOLDER}action-sheet/gestion-modal-whatsapp.svg`,
};

const done = (img: string, btnTitulo: string): RebootSheetStep => ({
  img: FOLDER + img,
  titulo: '¡Listo!',
  subtitulo: 'Reinicio completo.',
  btnTitulo,
  buttons: ['Sí, funciona', 'No, continúa el problema'],
});

export const getRebootModemSteps: readonly RebootSheetStep[] = [
  {
    img: `${FOLDER}action-sheet/reiniciar-router-action.svg`,
    titulo: '¿Quieres reiniciar el módem?',
    subtitulo:
      'Sirve para resolver problemas de internet. <br />Este proceso <strong>tarda 5 minutos</strong> aproximadamente.',
    buttons: ['Sí, reiniciar', 'No, volver'],
  },
  {
    img: `${FOLDER}action-sheet/reiniciar-router-action.svg`,
    titulo: 'Reiniciando módem...',
    subtitulo: 'Recuerda que perderás la conexión mientras se completa el reinicio',
  },
  {
    img: `${FOLDER}action-sheet/reconectando-router-action.svg`,
    titulo: 'Reconectando internet...',
    subtitulo: 'Ya falta poco. Comprueba que enciendan todas las luces de tu módem',
  },
  done('action-sheet/listo-reboot-action.svg', '¿Funciona correctamente tu internet?'),
  help,
];

export const getRebootDecoSteps: readonly RebootSheetStep[] = [
  {
    titulo: 'Selecciona el decodificador que quieres reiniciar',
    subtitulo:
      'Puedes identificarlos a través del código que se encuentra en la parte posterior del dispositivo.',
    buttons: ['Reiniciar', 'Cancelar'],
  },
  {
    img: `${FOLDER}reset-deco/autogestion-reset-deco.svg`,
    titulo: 'Reiniciando decodificador...',
    subtitulo: 'Recuerda que perderás la señal de TV mientras se completa el reinicio',
  },
  {
    img: `${FOLDER}reset-deco/autogestion-reset-reconectando.svg`,
    titulo: 'Reconectando señal de TV',
    subtitulo: 'Ya falta poco...',
  },
  done('reset-deco/autogestion-reset-listo.svg', '¿Funciona correctamente tu señal de TV?'),
  help,
];
