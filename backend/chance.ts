/** Random numbers that are the same for the same seed, by the method "mulberry32". */
export class Chance {
  private state: number;

  constructor(seed: number) {
    this.state = seed;
  }

  /** Whole number below `count`. */
  below = (count: number): number => {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) % count;
  };

  /** One of these. What is listed twice comes twice as often. */
  pick = <T>(...choices: readonly T[]): T => choices[this.below(choices.length)];

  /** True once in so many cases. */
  oneIn = (cases: number): boolean => !this.below(cases);
}
