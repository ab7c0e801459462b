import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Unsubscribable } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { MENU } from '../../requests/addresses';
import { HeaderComponent } from '../../shared/header/header.component';
import { CONTRACTS } from '../addresses';
import { ContractSearchService } from './contract-search.service';

/** Looks for the documents of a line. The page with the result replaces this one. */
@Component({
  selector: 'app-contracts-entry-page',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Descargar mis contratos" [backTo]="menu" quiet />
    <ion-content />
  `,
  host: { class: 'ion-page' },
})
export class ContractsEntryPage {
  private readonly router = inject(Router);
  private readonly contracts = inject(ContractSearchService);
  private readonly products = inject(SelectedProductService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();
  protected readonly menu = MENU;

  constructor() {
    whileInView(() => this.ask());
  }

  private ask(): Unsubscribable | undefined {
    if (!this.products.currentProduct) return void this.goHome();
    return this.cover(this.contracts.search()).subscribe({
      next: (page) => this.open(page),
      error: (error: unknown) => {
        if (!isHandled(error)) this.open('error');
      },
    });
  }

  private open(page: string): void {
    void this.router.navigate([CONTRACTS, page], { replaceUrl: true });
  }
}
