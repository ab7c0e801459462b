import { PrepaidBonusNames as Names } from '../bonus-names';
import { BonoItem } from '../bonus-records';

/** Words for the prize when the wheel rests. */
export interface RoulettePrize {
  prizeText: string;
  prizeSubtext: string;
  isSurprise: boolean;
  /** Name of the bonus in the back end. */
  prizeDesc: string;
}

interface Row {
  base: number;
  /** Word before the duration. */
  prefix?: string;
  isSurprise?: true;
}

const SURPRISE: Row = { base: 5110, isSurprise: true };

/** Degrees that the wheel turns for each prize: fourteen times round, and on to its sector of 45°. */
const RoulettePrizeAngles: ReadonlyMap<string, Row> = new Map<string, Row>([
  [Names.hundredMegas, SURPRISE],
  [Names.sevenHundMegas, SURPRISE],
  [Names.waPlusFB, SURPRISE],
  [Names.fiveHundred, SURPRISE],
  [Names.socialEverything3days, { ...SURPRISE, prefix: 'ilimitado ' }],
  [Names.calls, { base: 5155 }],
  [Names.twentyMegas, { base: 5200 }],
  [Names.internet, { base: 5245 }],
  [Names.callsEverything, { base: 5290, prefix: 'ilimitado ' }],
  [Names.netPlusYT, { base: 5335 }],
  [Names.socialEverything, { base: 5380, prefix: 'ilimitado ' }],
  [Names.threeHundred, { base: 5425 }],
]);

/** Angle at which the wheel stops for a bonus, and the words that announce it. `chance` lies in [0, 1). */
export function stopFor(
  { description: known, detail }: BonoItem,
  chance = Math.random(),
): { angle: number; prize: RoulettePrize } {
  const description = known ?? '';
  const row = RoulettePrizeAngles.get(description) ?? { ...SURPRISE, base: 5470 };
  const { base, prefix = '', isSurprise = false } = row;
  return {
    angle: base + 40 + 40 * chance,
    prize: {
      prizeText: detail?.detailQuantity ?? description,
      prizeSubtext: detail?.detailDuration ? `${prefix}por ${detail.detailDuration}` : '',
      isSurprise,
      prizeDesc: description,
    },
  };
}
