import {
  deletedRule,
  isEnabled,
  isRight,
  ModemModel,
  PortForwardingRule,
  portsOf,
  RuleField,
  ruleForm,
  savedRule,
} from './port-rule';

const RULE: PortForwardingRule = {
  password: 'Mi Consola',
  indexNat: '4',
  ssid: '200.1.1.1',
  latencyLevel: '192.168.1.20',
  locked: 'TCP',
  deviceIp: '3074',
  deviceMac: '3075',
  hostName: '4000',
  bandFrecuency: '4001',
};
const sent = (deviceId: string, technology = 'HFC') =>
  savedRule(ruleForm({ ...RULE, deviceId }, technology).values, technology, false)
    .map(({ value }) => value)
    .join(' ');

it.each([
  [ModemModel.BLUECASTLE, '4 Mi Consola 200.1.1.1 192.168.1.20 TCP 3074 3075 4000 4001', 7],
  [ModemModel.ASKEY, '4 Mi Consola 100.100.100.100 192.168.1.20 TCP 3074 3075 4000 4001', 6],
  [ModemModel.HITRON, '4 Mi Consola 100.100.100.100 192.168.1.20 TCP 3074 3075 4000 4001', 6],
  [ModemModel.CASTLENET, '1 Mi Consola 100.100.100.100 192.168.1.20 TCP 3074 3075 10 10', 4],
])(
  'for the modem %s, a changed rule is sent as "%s", from a form with %i fields',
  (model, values, fields) => {
    expect(sent(model)).toBe(values);
    expect(ruleForm({ ...RULE, deviceId: model }, 'HFC').shown).toHaveLength(fields);
  },
);

it('on fibre a rule has two ports, and the form asks for no name', () => {
  expect(sent('', 'FTTH')).toBe('Mi Consola 200.1.1.1 192.168.1.20 TCP 3074 4000 true');
  const { values, shown } = ruleForm(null, 'FTTH');
  expect(shown).not.toContain('nombre');
  expect(savedRule(values, 'FTTH', true).map(({ key }) => key)).toEqual([
    'ip-publica-externa',
    'ip-privada',
    'protocolo-wifi',
    'puerto-externo',
    'puerto-interno',
    'estado-regla-nateo',
  ]);
  expect(portsOf(RULE, 'FTTH')).toBe('3074/4000');
  expect(portsOf(RULE, 'HFC')).toBe('3074 / 3075 - 4000 / 4001');
  expect(portsOf({ deviceIp: '3074', deviceMac: '3075' }, 'HFC')).toBe('3074 / 3075');
  expect(portsOf({}, 'HFC')).toBe('');
});

it.each([
  ['HFC', ModemModel.CASTLENET, 'ssid-wifi', 'Mi Consola'],
  ['HFC', ModemModel.ASKEY, 'indice-regla-nateo', '4'],
  ['FTTH', undefined, 'indice-regla-nateo', 'Mi Consola'],
])('on %s (%s) the rule to delete is named by its %s', (technology, deviceId, key, value) => {
  expect(deletedRule({ ...RULE, deviceId }, technology)).toEqual([{ key, value }]);
});

it.each<[RuleField, string, boolean]>([
  ['nombre', 'Regla1564', true],
  ['nombre', 'Mi Consola', false],
  ['ippublica', '0.0.0.0', true],
  ['ippublica', '255.255.255.255', true],
  ['ipprivada', '192.168.01.1', false],
  ['ipprivada', '192.168.1.256', false],
  ['ipprivada', '192.168.1.1.1', false],
  ['protocolo', '', false],
  ['puerto_publico_final', '99999', true],
  ['puerto_publico_final', '080', false],
  ['puerto_privado_inicial', '80a', false],
])('%s takes "%s": %s', (field, value, right) => {
  expect(isRight(field, value)).toBe(right);
});

it.each([
  ['YES', true],
  ['On', true],
  ['ENABLED', true],
  ['1', true],
  ['0', false],
  ['disabled', false],
  [undefined, false],
])('a rule with the status %s works: %s', (status, works) => {
  expect(isEnabled({ status })).toBe(works);
});
