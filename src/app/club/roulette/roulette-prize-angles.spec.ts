import { PrepaidBonusNames as Names } from '../bonus-names';
import { stopFor } from './roulette-prize-angles';

/** Sectors of the picture, by the angle of their middle, clockwise from the top. */
const SECTORS = {
  'YouTube y Netflix': 5,
  'llamadas, SMS y WhatsApp': 50,
  internet: 95,
  '20 MB': 140,
  llamadas: 185,
  sorpresa: 230,
  '300 MB': 275,
  'todo ilimitado': 320,
};

it.each([
  [Names.netPlusYT, 'YouTube y Netflix', 'por 1 día'],
  [Names.callsEverything, 'llamadas, SMS y WhatsApp', 'ilimitado por 1 día'],
  [Names.internet, 'internet', 'por 1 día'],
  [Names.twentyMegas, '20 MB', 'por 1 día'],
  [Names.calls, 'llamadas', 'por 1 día'],
  [Names.threeHundred, '300 MB', 'por 1 día'],
  [Names.socialEverything, 'todo ilimitado', 'ilimitado por 1 día'],
  [Names.sevenHundMegas, 'sorpresa', 'por 1 día'],
  [Names.socialEverything3days, 'sorpresa', 'ilimitado por 1 día'],
  ['Bono nuevo', 'sorpresa', 'por 1 día'],
  ['', 'sorpresa', 'por 1 día'],
] as const)('for "%s" the wheel stops on the sector "%s"', (description, sector, prizeSubtext) => {
  for (const chance of [0, 0.5, 0.999]) {
    const { angle, prize } = stopFor(
      { description, detail: { detailQuantity: '1 GB', detailDuration: '1 día' } },
      chance,
    );
    const underPointer = (360 - (angle % 360)) % 360;
    const distance = Math.abs(underPointer - SECTORS[sector]);
    expect(Math.min(distance, 360 - distance)).toBeLessThan(22.5);
    expect(angle).toBeGreaterThan(135 + 13 * 360);
    expect(prize).toEqual({
      prizeText: '1 GB',
      prizeSubtext,
      isSurprise: sector === 'sorpresa',
      prizeDesc: description,
    });
  }
});

it('a prize without texts of its own is announced by its description', () => {
  expect(stopFor({ description: Names.calls }).prize).toMatchObject({
    prizeText: Names.calls,
    prizeSubtext: '',
  });
});
