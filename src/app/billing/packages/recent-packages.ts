import { Allowance, BalancesReply } from '../../core/products/balances.service';

type Balances = BalancesReply<Allowance>;

/**
 * Packages that were ordered for a line within the last minutes. The line's balances tell how many of them have
 * arrived, but not which.
 */
export class RecentPackages {
  /** How many of them the customer knows of. */
  private known = 0;
  /** Packages whose orders have no answer, one for each order: they may still arrive. */
  private missing: string[] = [];

  /** @param before Balances before the first order; null when they could not be loaded. */
  constructor(private before: Balances | null) {}

  get canBeFound(): boolean {
    return !!this.before;
  }

  isMissing(id: string): boolean {
    return this.missing.includes(id);
  }

  /** Call it before each order. */
  noteOrder(id: string): void {
    this.missing.push(id);
  }

  /** Call it with the answer to an order, or when the package is found. */
  noteEnd(id: string, isBought: boolean): void {
    const place = this.missing.indexOf(id);
    if (place >= 0) this.missing.splice(place, 1);
    if (isBought) this.known++;
  }

  /** Call it with balances that the customer has seen. */
  noteSeen(balances: Balances): void {
    if (!this.before) [this.before, this.known] = [balances, 0];
    const unseen = this.countUnseen(balances);
    if (unseen <= 0) return;
    this.known += unseen;
    if (unseen >= this.missing.length) this.missing = [];
  }

  /** Whether the balances show that a missing package has arrived; "maybe" when it could be another missing one. */
  hasArrived(id: string, balances: Balances): boolean | 'maybe' {
    const unseen = this.countUnseen(balances);
    const others = this.missing.filter((other) => other !== id);
    return unseen > others.length || (unseen > 0 && 'maybe');
  }

  private countUnseen(balances: Balances): number {
    return this.before ? countNew(this.before, balances) - this.known : 0;
  }
}

/** Counts new packages. Neither data used meanwhile nor a package that has run out change the count. */
function countNew(before: Balances, now: Balances): number {
  const packagesOf = ({ balances = [] }: Balances) =>
    balances
      .filter(({ group }) => group === 'Paquete')
      .map(({ name, maxValue }) => `${name} ${maxValue}`);
  const old = packagesOf(before);
  return packagesOf(now).filter((one) => {
    const place = old.indexOf(one);
    if (place >= 0) old.splice(place, 1);
    return place < 0;
  }).length;
}
