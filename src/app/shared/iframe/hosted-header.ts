import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderControlName } from '../header/header-controls';

/** The header above a web page, as inputs of `app-header`. */
export interface HostedHeader {
  control?: HeaderControlName;
  backTo?: string | null;
  quiet?: boolean;
}

const START = '/';
const NOWHERE = { backTo: null };
const HOME: HostedHeader = { control: 'close', backTo: MainRoutes.home, quiet: true };

/** The operator's web pages ask for a header by its number. `back` is the address that the header leads back to. */
export function hostedHeader(layout: number, back: string): HostedHeader {
  const there = { backTo: back };
  const rows: Readonly<Record<number, HostedHeader | undefined>> = {
    0: {},
    1: there,
    2: {},
    3: { control: 'close', ...NOWHERE },
    5: NOWHERE,
    6: { backTo: START, quiet: true },
    7: { backTo: START, quiet: true },
    8: { control: 'exit' },
    9: there,
    10: { control: 'close' },
    11: { control: 'close', backTo: START, quiet: true },
    12: { backTo: MainRoutes.assistance, quiet: true },
    13: there,
    14: HOME,
    16: { backTo: START, quiet: true },
    17: { control: 'close', backTo: START, quiet: true },
    18: NOWHERE,
    19: HOME,
    20: { ...there, quiet: true },
  };
  return rows[layout] ?? { control: 'none' };
}
