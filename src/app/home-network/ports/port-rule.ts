/** A port rule. The back end sends it in the fields of a connected device. */
export interface PortForwardingRule {
  /** Name of the rule; on fibre also its index. */
  password?: string;
  /** Index on a cable modem. */
  indexNat?: string;
  /** Public address. */
  ssid?: string;
  /** Private address. */
  latencyLevel?: string;
  /** Protocol. */
  locked?: string;
  /** First public port; on fibre the external one. */
  deviceIp?: string;
  /** Last public port. */
  deviceMac?: string;
  /** First private port; on fibre the internal one. */
  hostName?: string;
  /** Last private port. */
  bandFrecuency?: string;
  /** A `ModemModel`, on cable. */
  deviceId?: string;
  status?: string;
}

/** Operations on the rules that a ticket can ask for. */
export type NatRuleOperation = 'REQUEST' | 'ADD' | 'MODIFY' | 'DELETE';

export const ModemModel = {
  BLUECASTLE: 'BlueCastle HFC',
  ASKEY: 'Askey HFC',
  HITRON: 'Hitron HFC',
  CASTLENET: 'CastleNet HFC',
} as const;

/** Values to send to modems that cannot change these fields. */
const DefaultNatRule = { ipPublica: '100.100.100.100', puerto: '10' } as const;

/** True for a cable modem; anything else counts as fibre. */
export const isCable = (technology: string | undefined) => technology === 'HFC';

/** True for a working rule. A rule with any other status is damaged: the customer can only delete it. */
export const isEnabled = ({ status }: PortForwardingRule) =>
  ['yes', 'on', 'enabled', '1'].includes(String(status).toLowerCase());

/** Ports of a rule in words, as far as the modem tells them. */
export const portsOf = (rule: PortForwardingRule, technology: string | undefined) => {
  const { deviceIp, deviceMac, hostName, bandFrecuency } = rule;
  const join = (ports: readonly (string | undefined)[], sign: string) =>
    ports.filter(Boolean).join(sign);
  return isCable(technology)
    ? join([join([deviceIp, deviceMac], ' / '), join([hostName, bandFrecuency], ' / ')], ' - ')
    : join([deviceIp, hostName], '/');
};

/** Fields of the form, in their order. */
const RULE_FIELDS = [
  'nombre',
  'ippublica',
  'ipprivada',
  'protocolo',
  'puerto_publico_inicial',
  'puerto_publico_final',
  'puerto_privado_inicial',
  'puerto_privado_final',
] as const;
export type RuleField = (typeof RULE_FIELDS)[number];
export type RuleValues = Readonly<Record<RuleField | 'indice', string>>;

/** First values of a form, and the fields that it shows: not every modem can change every field. */
export function ruleForm(
  rule: PortForwardingRule | null,
  technology: string | undefined,
): { values: RuleValues; shown: readonly RuleField[] } {
  const onCable = isCable(technology);
  const without = (hidden: readonly RuleField[]) =>
    RULE_FIELDS.filter((field) => !hidden.includes(field));
  const read = (field: keyof PortForwardingRule) => rule?.[field] ?? '';
  const values = {
    indice: rule ? read(onCable ? 'indexNat' : 'password') : '1',
    nombre: read('password'),
    ippublica: read('ssid'),
    ipprivada: read('latencyLevel'),
    protocolo: read('locked'),
    puerto_publico_inicial: read('deviceIp'),
    puerto_publico_final: read(onCable ? 'deviceMac' : 'hostName'),
    puerto_privado_inicial: onCable ? read('hostName') : '',
    puerto_privado_final: onCable ? read('bandFrecuency') : '',
  };
  const { ipPublica: ippublica, puerto } = DefaultNatRule;
  const ports = ['puerto_privado_inicial', 'puerto_privado_final'] as const;
  if (!onCable) return { values, shown: without(['nombre', ...ports]) };
  if (!rule) return { values, shown: RULE_FIELDS };
  switch (rule.deviceId) {
    case ModemModel.ASKEY:
    case ModemModel.HITRON:
      return { values: { ...values, ippublica }, shown: without(['nombre', 'ippublica']) };
    case ModemModel.CASTLENET:
      return {
        values: {
          ...values,
          indice: '1',
          ippublica,
          puerto_privado_inicial: puerto,
          puerto_privado_final: puerto,
        },
        shown: without(['nombre', 'ippublica', ...ports]),
      };
    default:
      return { values, shown: without(['nombre']) };
  }
}

const PART = '(25[0-5]|2[0-4]\\d|1\\d\\d|[1-9]?\\d)';
const ADDRESS = new RegExp(`^${PART}(\\.${PART}){3}$`);
const PORT = /^[1-9]\d*$/;
const PATTERNS: Readonly<Partial<Record<RuleField, RegExp>>> = {
  nombre: /^[A-Za-z0-9]+$/,
  ippublica: ADDRESS,
  ipprivada: ADDRESS,
  protocolo: /./,
};

export const isRight = (field: RuleField, value: string) => (PATTERNS[field] ?? PORT).test(value);

type Entries = { key: string; value: unknown }[];
const entries = (record: Readonly<Record<string, unknown>>): Entries =>
  Object.entries(record).map(([key, value]) => ({ key, value }));

/** Entries of the ticket for a rule that is new or changed. */
export function savedRule(values: RuleValues, technology: string | undefined, isNew: boolean) {
  return entries(
    isCable(technology)
      ? {
          'indice-regla-nateo': values.indice,
          'ssid-wifi': values.nombre,
          'direccion-ip': values.ippublica,
          'ip-wifi': values.ipprivada,
          'protocolo-wifi': values.protocolo,
          'puerto-publico-inicial': values.puerto_publico_inicial,
          'puerto-publico-final': values.puerto_publico_final,
          'puerto-privado-inicial': values.puerto_privado_inicial,
          'puerto-privado-final': values.puerto_privado_final,
        }
      : {
          ...(!isNew && { 'indice-regla-nateo': values.indice }),
          'ip-publica-externa': values.ippublica,
          'ip-privada': values.ipprivada,
          'protocolo-wifi': values.protocolo,
          'puerto-externo': values.puerto_publico_inicial,
          'puerto-interno': values.puerto_publico_final,
          'estado-regla-nateo': true,
        },
  );
}

/** Entry of the ticket that names the rule to delete. */
export function deletedRule(rule: PortForwardingRule, technology: string | undefined) {
  if (!isCable(technology)) return entries({ 'indice-regla-nateo': rule.password });
  return rule.deviceId === ModemModel.CASTLENET
    ? entries({ 'ssid-wifi': rule.password })
    : entries({ 'indice-regla-nateo': rule.indexNat });
}
