import { closingStatus, nextStep, readVerdict } from './verdict';

it.each([
  ['deuda', 'broadband', 'x', 'GENERIC_SOLVED', 'link'],
  ['averia', 'cableTv', 'x', 'GENERIC_SOLVED', 'linkAndHome'],
  ['whatsapp', 'mobile', 'tel:1', 'WA_SOLVED', 'linkAndHome'],
  ['masiva', 'broadband', 'x', 'GENERIC_SOLVED', 'linkAndHome'],
  ['masiva', 'broadband', 'home', 'GENERIC_SOLVED', 'home'],
  ['masiva', 'cableTv', 'x', 'GENERIC_SOLVED', 'home'],
  ['reporte', 'broadband', '', 'FAULT_SOLVED', 'report'],
  ['reconexion', 'mobile', '', 'GENERIC_SOLVED', 'confirmation'],
  ['validacion', 'mobile', 'confirmacion', 'SOLVED', 'confirmation'],
  ['something new', 'mobile', '', 'GENERIC_SOLVED', 'home'],
])('the verdict "%s" for %s, with the link "%s", writes %s and leads to: %s', (...about) => {
  const [window, service, link, status, step] = about;
  expect(closingStatus(window, 'Diagnostico')).toBe(status);
  expect(closingStatus(window, 'HOME')).toBe('WA_WIFI_SOLVED');
  expect(nextStep(window, service, link)).toBe(step);
});

it('reads the later of two entries with the same key, and skips unknown and empty entries', () => {
  const entries = [
    ...['TITLE', 'TITLE', 'OTHER'].map((key, i) => ({ key, value: String(i) })),
    { key: 'TITLE' },
    { key: 'BODY' },
  ];
  expect(readVerdict(entries)).toMatchObject({ TITLE: '1', BODY: '' });
  expect(readVerdict(entries)).not.toHaveProperty('OTHER');
});
