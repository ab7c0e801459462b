import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged } from 'rxjs';
import { ProductService } from '../../core/products/product.service';

/** Whether the selected home product may move to fibre; null until somebody has asked the back end. */
@Injectable({ providedIn: 'root' })
export class MigrateFiberService {
  private readonly canMigrate = new BehaviorSubject<boolean | null>(null);

  constructor() {
    inject(ProductService)
      .picked$.pipe(distinctUntilChanged())
      .subscribe(() => this.canMigrate.next(null));
  }

  getCanMigrate() {
    return this.canMigrate.asObservable();
  }

  setCanMigrate(canMigrate: boolean | null): void {
    this.canMigrate.next(canMigrate);
  }
}
