const FOLDER = 'assets/icon/svg/package/';

interface PackageCategory {
  /** Category's name in the packages. */
  id: string;
  icon: string;
  /** Icons of its tab: chosen, and not. */
  tabIcons: readonly [string, string];
  /** Name of its tab in analytics. */
  tab: string;
}

/** Categories by `porder`, under which the back end lists them and the app keeps the chosen one. */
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
