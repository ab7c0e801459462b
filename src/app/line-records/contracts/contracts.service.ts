import { inject, Injectable, signal } from '@angular/core';
import { anotherPicked } from '../../core/last-pick';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { ContractSummary } from './contract-summary';

/** Keeps the result of the last search for a line, and the document that the customer looks at. */
@Injectable({ providedIn: 'root' })
export class ContractsService {
  /** Documents of the line; null before a search, empty when the operator keeps none. */
  readonly contracts = signal<readonly ContractSummary[] | null>(null);
  readonly selected = signal<ContractSummary | null>(null);
  /** Code of a copy that is under way, or was just asked for. */
  readonly attentionCode = signal('');
  /** Line whose contract was asked for. */
  readonly copiedLine = signal('');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.forget();
      this.attentionCode.set('');
    });
    anotherPicked(inject(ProductService).picked$).subscribe(() => this.forget());
  }

  forget(): void {
    this.contracts.set(null);
    this.selected.set(null);
  }
}
