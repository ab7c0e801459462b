import { stopperOf, stopperOrigin } from './stoppers';

const said = (reason: string, key: string, code = 'A-1') => {
  const { heading, hasCode, buttons } = stopperOf(reason, key, code) ?? {};
  return [heading, hasCode ? code : '', ...(buttons ?? []).map(({ to }) => to)].join(' | ');
};

it.each([
  ['pending_process', 'suspension', 'Tienes una solicitud en proceso |  | assistant | home'],
  ['pending_process', 'migration2', 'Tienes una solicitud en proceso |  | home'],
  [
    'pending_Historial',
    'robbery_suspensions',
    'Tienes una solicitud de historial de suspensión y bloqueo por robo en proceso | A-1 | home',
  ],
  [
    'pending_device',
    'cancel_svas',
    'Tienes una solicitud de atención de servicio adicional en proceso | A-1 | home',
  ],
  [
    'pending_suspension',
    'suspension',
    'Ya tienes una solicitud de suspensión en proceso | A-1 | requests | home',
  ],
  [
    'pending_suspension',
    'suspension2',
    'Ya tienes una solicitud de suspensión en proceso | A-1 | home',
  ],
  ['pending_suspension', 'ZEVOD+', 'Tienes una solicitud de suspensión en proceso |  | home'],
  [
    'pending_migracion',
    'suspension',
    'Ya tienes una solicitud de cambio de plan en proceso | A-1 | requests | home',
  ],
  ['pending_migracion', 'suspension2', 'Tienes un cambio de plan en proceso | A-1 | home'],
  ['pending_migracion', 'Star+', 'Tienes un cambio de plan en proceso |  | home'],
  ['pending_baja', 'migration', 'Tienes una solicitud de baja en proceso | A-1 | requests | home'],
  ['pending_baja', 'migration2', 'Tienes una solicitud de baja en proceso | A-1 | home'],
  ['pending_baja', 'cancellation2', 'Tu servicio está en proceso de baja | A-1 | home'],
  ['pending_baja', 'calls_trafic_sva', ' | '],
  ['pending_baja_traza', 'cancellation', 'Tienes una solicitud en proceso |  | assistant | home'],
  ['pending_baja_traza', 'cancellation2', ' | '],
  ['pending_debt', 'calls_trafic_sva', 'Tienes una deuda pendiente |  | pay | home'],
  ['toString', 'constructor', ' | '],
])('the stopper %s of %s has this heading, code and buttons: %s', (reason, key, expected) => {
  expect(said(reason, key)).toBe(expected);
});

it('says that too few days are left, or none, and that new ones come on 1 January', () => {
  vi.useFakeTimers({ now: new Date(2026, 11, 31) });
  const stopper = stopperOf('complete_days_suspension', 'days_completes', '7');
  expect(stopper?.heading).toContain('es menor a 15 días');
  expect(stopper?.lines).toEqual(['Puedes tener una nueva suspensión a partir del 01/01/2027']);
  expect(said('complete_days_suspension', 'days_completes', '0')).toContain(
    'Ya tienes los 60 días',
  );
  vi.useRealTimers();
});

it.each([
  ['suspension2', 'Suspender servicio'],
  ['days_completes', 'Suspender servicio'],
  ['ZEVOD+', 'ZEVOD+'],
  ['constructor', 'Cambiar mi plan'],
])('the stopper of "%s" has the title "%s"', (key, title) => {
  expect(stopperOrigin(key).title).toBe(title);
});
