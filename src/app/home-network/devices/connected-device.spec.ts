import { WifiNetwork } from '../wifi/wifi-networks.service';
import { ListedDevice, readDevice } from './connected-device';

const networks: WifiNetwork[] = [
  { ssid: 'Casa', password: '', bandFrecuency: '2.4GHz' },
  { ssid: 'Casa_5G', password: '', bandFrecuency: '5GHz' },
];

it.each<[ListedDevice, WifiNetwork[], string | undefined]>([
  [{ bandFrecuency: '5 GHz', ssid: 'old' }, networks, 'Casa_5G'],
  [{ bandFrecuency: '5GHz', ssid: 'guests' }, networks.slice(0, 1), 'guests'],
  [
    { bandFrecuency: '5GHz', ssid: 'guests' },
    [...networks, { ssid: 'guests', bandFrecuency: '5GHz' }],
    'guests',
  ],
  [{ bandFrecuency: 'LAN', ssid: '' }, networks, 'ethernet'],
  [{ ssid: 'x' }, networks, 'ethernet'],
  [{ bandFrecuency: 'LAN', ssid: 'x' }, [], 'x'],
])('the device %j, with the networks %j, shows the network "%s"', (device, known, ssid) => {
  expect(readDevice(device, known).ssid).toBe(ssid);
});

it.each([
  ['{"power":"-40 dBm","status":"Óptimo\'"}', { power: '-40 dBm', status: 'Óptimo' }],
  ['{"power":"","status":"Bajo"}', null],
  ['null', null],
  ['-40 dBm', null],
  [undefined, null],
])('reads the latency %s as %j', (latencyLevel, read) => {
  expect(readDevice({ latencyLevel }, []).latencyLevel).toEqual(read);
});
