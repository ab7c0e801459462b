import { WifiNetwork } from '../wifi/wifi-networks.service';

/** Device on the modem, as the back end lists it. */
export interface ListedDevice {
  hostName?: string;
  status?: string;
  bandFrecuency?: string;
  ssid?: string;
  deviceMac?: string;
  deviceIp?: string;
  /** JSON text of a `LatencyLevel`. */
  latencyLevel?: string;
}

export interface LatencyLevel {
  power: string;
  status: string;
}

export interface ConnectedDevice extends Omit<ListedDevice, 'latencyLevel'> {
  /** Strength of the connection; null when the back end sends only a part of it. */
  latencyLevel: LatencyLevel | null;
}

const BANDS = ['2.4', '5'];
const bandOf = (label = '') => BANDS.find((band) => label.includes(band));

function readLatency(text: unknown): LatencyLevel | null {
  try {
    const { power, status } = JSON.parse(String(text)) as Partial<LatencyLevel>;
    return power && status ? { power, status: status === "Óptimo'" ? 'Óptimo' : status } : null;
  } catch {
    return null;
  }
}

/** Reads a device. If the home's networks are known, `ssid` names the network of its band, or "ethernet" for a cable. */
export function readDevice(
  device: ListedDevice,
  networks: readonly WifiNetwork[],
): ConnectedDevice {
  const band = bandOf(device.bandFrecuency);
  const onBand = networks.filter(({ bandFrecuency }) => bandOf(bandFrecuency) === band);
  const network = onBand.find(({ ssid }) => ssid === device.ssid) ?? onBand[0];
  const ssid = band || !networks.length ? (network?.ssid ?? device.ssid) : 'ethernet';
  return { ...device, ssid, latencyLevel: readLatency(device.latencyLevel) };
}
