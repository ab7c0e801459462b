const FOLDER = 'assets/icon/svg/package/';

interface PackageCategory {
  /** As packages name it. */
  id: string;
  icon: string;
  /** On its tab: chosen, and not. */
  tabIcons: readonly [string, string];
  /** As analytics name its tab. */
  tab: string;
}

/** By their order, under which the back end lists them and the app keeps the chosen one. */
export const CATEGORIES: Readonly<Record<string, PackageCategory | undefined>> = {
  1: {
    id: 'bundle',
    icon: `${FOLDER}ico trio 33.svg`,
    tabIcons: [`${FOLDER}color/ico trio 34.svg`, `${FOLDER}gris/ico trio 34.svg`],
    tab: 'Tab Mixtos',
  },
  2: {
    id: 'data',
    icon: `${FOLDER}ico internet 32.svg`,
    tabIcons: [`${FOLDER}color/ico internet 32.svg`, `${FOLDER}gris/ico internet 32.svg`],
    tab: 'Tab Datos',
  },
  3: {
    id: 'voice',
    icon: `${FOLDER}ico trio 36.svg`,
    tabIcons: [`${FOLDER}color/ico trio 37.svg`, `${FOLDER}gris/ico trio 36.svg`],
    tab: 'Tab Llamadas',
  },
  4: {
    id: 'sms',
    icon: `${FOLDER}ico trio 37.svg`,
    tabIcons: [`${FOLDER}color/ico trio 36.svg`, `${FOLDER}gris/ico trio 37.svg`],
    tab: 'Tab SMS',
  },
};
