import { Allowance, BalancesReply } from '../../core/products/balances.service';

type Balances = BalancesReply<Allowance>;

/**
 * Packages that were recently ordered for a line. The line's balances do not name them, and one package may bring
 * several allowances, such as data and minutes. So a new allowance only tells that one of the packages has arrived, not
 * which.
 */
export class RecentPackages {
  /** The last balances that hold nothing new for the customer; null while none could be loaded. */
  private seen: Balances | null = null;
  /** Packages whose orders have no answer, one for each order: they may still arrive. */
  private missing: string[] = [];
  /** Number of packages that the customer has bought, and that `seen` may not show yet. */
  private bought = 0;

  get canBeFound(): boolean {
    return !!this.seen;
  }

  isMissing(id: string): boolean {
    return this.missing.includes(id);
  }

  /** Call it before each order, with the balances of that moment; null when they could not be loaded. */
  noteOrder(id: string, balances: Balances | null): void {
    // while nothing is missing, the customer knows of every package in them
    if (balances && !this.missing.length) this.noteSeen(balances);
    this.missing.push(id);
  }

  /** Call it with the answer to an order, or when the package is found. */
  noteEnd(id: string, isBought: boolean): void {
    const place = this.missing.indexOf(id);
    if (place >= 0) this.missing.splice(place, 1);
    if (isBought) this.bought++;
  }

  /** Call it with balances that the customer has seen. */
  noteSeen(balances: Balances): void {
    if (this.hasNew(balances)) {
      if (this.bought) this.bought--;
      else if (this.missing.length === 1) this.missing = [];
    }
    this.seen = balances;
  }

  /** Whether the balances show that a missing package has arrived; "maybe" when it could be another one. */
  hasArrived(id: string, balances: Balances): boolean | 'maybe' {
    if (!this.hasNew(balances)) return false;
    return (!this.bought && this.missing.every((one) => one === id)) || 'maybe';
  }

  /** Neither data used meanwhile nor a package that has run out is new. */
  private hasNew(balances: Balances): boolean {
    if (!this.seen) return false;
    const old = packagesOf(this.seen);
    return packagesOf(balances).some((one) => {
      const place = old.indexOf(one);
      if (place >= 0) old.splice(place, 1);
      return place < 0;
    });
  }
}

const packagesOf = ({ balances = [] }: Balances) =>
  balances
    .filter(({ group }) => group === 'Paquete')
    .map(({ name, maxValue }) => `${name} ${maxValue}`);
