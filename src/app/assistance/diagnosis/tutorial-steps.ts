import { assistanceSettings } from '../../../environments/assistance';
import { TutorialStep } from './tutorial-slides.component';

const steps = (folder: string, ...rows: readonly (readonly string[])[]): TutorialStep[] =>
  rows.map(([title, img, des]) => ({ title, img: `assets/img/${folder}/${img}`, des }));

const NEXT = 'Realiza los siguientes pasos';
const UNPLUG =
  'Desconecta el módem del tomacorriente por 30 segundos, luego vuelve a conectarlo y comprueba si ya tienes señal';

export const getInternetSlides = (isFibre: boolean): TutorialStep[] =>
  isFibre
    ? steps(
        'assistance/internet',
        [
          'Revisa la ubicación de tu módem',
          'PASO_1_internet.svg',
          'Coloca tu módem en un lugar céntrico y despejado para tener una mejor señal',
        ],
        [
          'Comprueba la señal en tu módem',
          'PASO_2_internet.svg',
          'Acércate a tu módem y verifica que la luz junto al ícono de internet esté encendida',
        ],
        ['Revisa la conexión de tu módem', 'PASO_4_internet.svg', UNPLUG],
      )
    : steps(
        'assistance/internet',
        [
          NEXT,
          'PASO_1_internet.svg',
          'Verifica que tu modem esté en la posición más centrica y elevada de tu hogar para que tu internet llegue a todos lados',
        ],
        [
          NEXT,
          'PASO_2_internet.svg',
          'Acércate a tu módem y verifica que la luz junto al ícono  de internet esté encendido',
        ],
        [
          NEXT,
          'PASO_3_internet_1.png',
          'Asegúrate que todos los cables estén bien conectados a tu módem',
        ],
        [NEXT, 'PASO_4_internet.svg', UNPLUG],
      );

const CABLES = 'Revisa la conexión de tus equipos';

export const getTvSlides = (isIptv: boolean): TutorialStep[] =>
  isIptv
    ? steps(
        'assistance/tv',
        [
          'Revisa el estado de tu deco',
          'PASO_1_TV_IPTV.svg',
          'Si el deco tiene luz roja, intenta encenderlo con el control remoto o prueba otra toma eléctrica.',
        ],
        [
          'Revisa los cables de tu deco',
          'PASO_2_TV_IPTV.svg',
          'Si tu deco tiene luz azul, verifica que el cable HDMI y ethernet, del deco al TV, estén bien conectados.',
        ],
        [
          'Revisa la conexión de tu deco',
          'PASO_3_TV_IPTV.svg',
          'Desconecta el deco por 30 segundos, luego vuelve a conectarlo y comprueba si ya tienes señal.',
        ],
      )
    : steps(
        'assistance/tv',
        [
          CABLES,
          'PASO_1_tv.svg',
          'Asegúrate que el cable HDMI esté bien conectado en la TV y el deco',
        ],
        [
          CABLES,
          'PASO_2_tv.svg',
          'Verifica en tu TV que esté seleccionada la entrada correcta de HDMI',
        ],
        [
          CABLES,
          'PASO_3_tv.svg',
          'Desconecta el Deco del tomacorriente por 30 segundos, luego vuelve a conectarlo y comprueba si ya tienes señal',
        ],
      );

export const getMobileSlides = (isAndroid: boolean): TutorialStep[] =>
  isAndroid
    ? steps(
        'asistencia/movil/apn/android',
        [
          'Desactiva tus datos móviles',
          'apn_step_one.svg',
          'Ahora selecciona Ajustes o Configuración',
        ],
        [
          'Ingresa a Conexiones o Redes móviles',
          'apn_step_two.svg',
          'Selecciona Nombre de punto de acceso o búscalo dentro de la opción Avanzado',
        ],
        [
          'Ahora Selecciona Nuevo APN',
          'apn_step_three.svg',
          `Introduce tu información: <br />NOMBRE (Aquí digita tu primer nombre) <br />APN (Digita ${assistanceSettings.accessPointName})`,
        ],
        [
          'Guarda el nuevo APN',
          'apn_step_four.svg',
          'Ahora selecciona el nuevo APN que acabas de registrar y listo, valida tu señal.',
        ],
      )
    : steps(
        'asistencia/movil/apn/ios',
        [
          'Desactiva tus datos móviles',
          'apn_step_one-ios.svg',
          'Recuerda estár conectado a una red Wifi',
        ],
        [
          'Ingresa a la configuración de tu dispositivo',
          'apn_step_two-ios.svg',
          'Selecciona General > Restablecer iPhone > Restablecer > Restablecer configuración de red',
        ],
        [
          'Ahora tu dispositivo se reiniciará',
          'apn_step_three-ios.svg',
          'Una vez reiniciado, reingresa y confírmanos la solución',
        ],
      );
