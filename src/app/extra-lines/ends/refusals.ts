import { RefusalOutcome } from '../outcomes';

interface RefusalScreen {
  heading: string;
  lines: readonly string[];
  /** Name in analytics. */
  name: string;
  /** True when the page offers to try another line. */
  hasRetry: boolean;
  picture: string;
}

const SAD = 'assets/img/empty_sad_phone.svg';
const SOON = 'assets/img/empty_afiliados.svg';

const refused = (name: string, ...lines: string[]): RefusalScreen => ({
  heading: 'Actualmente no podemos afiliar esta línea',
  lines,
  name,
  hasRetry: true,
  picture: SAD,
});

const SCREENS: Readonly<Record<RefusalOutcome, RefusalScreen>> = {
  errNoAfiliado: refused(
    'LMA - Intenta con otra linea',
    'Debido a evaluación crediticia.',
    'Intenta con otra línea',
  ),
  errPorDeuda: refused('LMA - linea tiene deuda pendiente', 'La línea tiene una deuda pendiente'),
  errLineaJX: refused('LMA - linea pertenece a JX', 'La línea pertenece a Zelkoran Total'),
  errNoActiva: refused('LMA - linea no está activa', 'La línea no está activa'),
  errSoloPost: refused('LMA - solo participan lineas postpago', 'Solo participan líneas postpago'),
  errNoAplica: refused('LMA - caso no aplica', 'Caso no aplica'),
  errNoCambia: {
    ...refused('LMA - caso no aplica', 'Caso no aplica'),
    heading: 'Actualmente no podemos atender tu solicitud',
    hasRetry: false,
  },
  errInt48Horas: {
    heading: 'Podrás disfrutar de este beneficio',
    lines: ['A partir de 48 horas'],
    name: 'LMA - Podrás disfrutar de este beneficio, a partir de 48 horas',
    hasRetry: false,
    picture: SOON,
  },
  errProxBen: {
    heading: 'Podrás enviar invitaciones a partir de tu próxima renovación de beneficios',
    lines: [],
    name: 'LMA - Podrás enviar invitaciones a partir de tu próxima renovación de beneficios',
    hasRetry: false,
    picture: SOON,
  },
  errPedProd: {
    ...refused('LMA - Tiene un pedido en proceso', 'Tiene un pedido en proceso'),
    hasRetry: false,
  },
  error_30_antiguedad: refused(
    'LMA - T30 días de antigüedad',
    'Debido a que debe tener 30 días<br>de antigüedad como cliente Zelkoran',
  ),
};

/** Texts about the reason why a line cannot join. One of them differs for the holder's own line. */
export function refusalScreen(refusal: RefusalOutcome, isOwnLine: boolean): RefusalScreen {
  const screen = SCREENS[refusal];
  return refusal === 'error_30_antiguedad' && isOwnLine
    ? { ...screen, lines: ['Debido a que aún no cumple<br>los 30 días de antigüedad'] }
    : screen;
}
