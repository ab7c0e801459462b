import type { Entry } from './tickets.ts';

/** Port rule, in the fields in which the back end lists everything that it finds on a modem. */
export interface PortRule {
  /** Name of the rule; on fibre also its index. */
  password: string;
  indexNat?: string;
  /** Public address. */
  ssid: string;
  /** Private address. */
  latencyLevel: string;
  /** Protocol. */
  locked: string;
  /** Public (external) port; `deviceMac` is the last one of a range. The private ports follow. */
  deviceIp: string;
  deviceMac?: string;
  hostName: string;
  bandFrecuency?: string;
  /** Model of the modem, on cable. */
  deviceId?: string;
  status: string;
}

/** Keys that a new rule has to have, in this order: on cable, then on fibre. */
const CABLE =
  'indice-regla-nateo ssid-wifi direccion-ip ip-wifi protocolo-wifi puerto-publico-inicial puerto-publico-final puerto-privado-inicial puerto-privado-final';
const FIBRE =
  'ip-publica-externa ip-privada protocolo-wifi puerto-externo puerto-interno estado-regla-nateo';

/** Changes the rules of a modem as a ticket says. Gives the new rules; null when the ticket is wrong. */
export function changeRules(
  rules: PortRule[],
  entries: readonly Entry[],
  isCable: boolean,
): PortRule[] | null {
  const action = entries.find(({ key }) => key === 'accion-wifi')?.value;
  const own = entries.slice(entries.findIndex(({ key }) => key === 'accion-wifi') + 1);
  const keys = own.map(({ key }) => key).join(' ');
  const entry = (key: string) => own.find((one) => one.key === key)?.value ?? '';
  const index = entry('indice-regla-nateo');
  const name = entry('ssid-wifi');
  const model = rules.find(({ deviceId }) => deviceId)?.deviceId;
  const isCastle = model === 'CastleNet HFC';
  const at = rules.findIndex((rule) => {
    if (!isCable) return rule.password === index;
    return isCastle ? rule.password === name : rule.indexNat === index;
  });

  switch (action) {
    case 'REQUEST':
      return keys ? null : rules;
    case 'DELETE':
      return at < 0 || own.length !== 1 ? null : rules.toSpliced(at, 1);
    case 'ADD':
    case 'MODIFY': {
      const isNew = action === 'ADD';
      const wanted = isCable ? CABLE : isNew ? FIBRE : `indice-regla-nateo ${FIBRE}`;
      if (keys !== wanted || (!isNew && at < 0)) return null;
      const indices = rules.map(({ indexNat }) => Number(indexNat ?? 0));
      const rule: PortRule = isCable
        ? {
            password: name,
            indexNat: isNew ? String(Math.max(0, ...indices) + 1) : rules[at].indexNat,
            ssid: entry('direccion-ip'),
            latencyLevel: entry('ip-wifi'),
            locked: entry('protocolo-wifi'),
            deviceIp: entry('puerto-publico-inicial'),
            deviceMac: entry('puerto-publico-final'),
            hostName: entry('puerto-privado-inicial'),
            bandFrecuency: entry('puerto-privado-final'),
            deviceId: model ?? 'BlueCastle HFC',
            status: 'ENABLED',
          }
        : {
            password: isNew ? `nat_${rules.length + 1}` : index,
            ssid: entry('ip-publica-externa'),
            latencyLevel: entry('ip-privada'),
            locked: entry('protocolo-wifi'),
            deviceIp: entry('puerto-externo'),
            hostName: entry('puerto-interno'),
            status: 'yes',
          };
      return isNew ? [...rules, rule] : rules.with(at, rule);
    }
    default:
      return null;
  }
}
