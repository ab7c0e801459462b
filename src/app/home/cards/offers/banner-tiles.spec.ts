import { bannerTiles } from './banner-tiles';

const ALL = [
  'showBannerMejorarPlan',
  'showBannerRenovarEquipo',
  'showBannerBuyPackage',
  'showBannerReloadRodived',
];

it.each([
  { kind: 9, tiles: ['ServiceExchangePlanComponent', 'CaeqComponent'] },
  { kind: 9, flags: ['showBannerRenovarEquipo'], tiles: ['CaeqComponent'] },
  { kind: 11, tiles: ['ServiceExchangePlanComponent', 'PayAmountPackageComponent'] },
  { kind: 10, tiles: ['ServiceExchangePlanComponent', 'PayAmountToUpComponent'] },
  { kind: 14, tiles: ['ServiceExchangePlanComponent'] },
  { kind: 14, hasFiber: true, tiles: ['PlanComponent'] },
  { kind: 1, flags: [], hasFiber: true, tiles: ['PlanComponent'] },
  { kind: 1, flags: [], hasFiber: null, tiles: [] },
])(
  'kind $kind, fibre $hasFiber, flags $flags: $tiles',
  ({ kind, flags = ALL, hasFiber = false, tiles }) => {
    const shown = bannerTiles(kind, (flag) => flags.includes(flag), hasFiber);
    expect(shown.map(({ widget }) => widget)).toEqual(tiles);
  },
);
