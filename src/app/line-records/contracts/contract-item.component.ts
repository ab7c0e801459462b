import { Component, computed, inject, input, output } from '@angular/core';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { ContractSummary, shownTitle } from './contract-summary';

@Component({
  selector: 'app-contract-item',
  template: `
    <img
      src="assets/icon/svg/download-contracts/pdf_icon.svg"
      width="40"
      height="40"
      [alt]="contract().title"
    />
    <span>
      <b>{{ title() }}</b>
      <small>{{ product }}</small>
    </span>
    <div>
      <button [attr.aria-label]="'Ver ' + title()" (click)="viewClicked.emit()">
        <img
          class="mz-icon"
          src="assets/icon/svg/download-contracts/view-contract-icon.svg"
          alt=""
        />
      </button>
      <button [attr.aria-label]="'Descargar ' + title()" (click)="downloadClicked.emit()">
        <img class="mz-icon" src="assets/icon/svg/download-contracts/download-icon.svg" alt="" />
      </button>
    </div>
  `,
  styles: `
    div {
      display: flex;
      gap: 4px;
      margin-inline: auto -12px;
    }

    button {
      display: grid;
      place-items: center;
      width: var(--mz-target);
      height: var(--mz-target);
    }
  `,
  host: { class: 'mz-row' },
})
export class ContractItemComponent {
  readonly contract = input.required<ContractSummary>();
  readonly viewClicked = output();
  readonly downloadClicked = output();

  protected readonly title = computed(() => shownTitle(this.contract()));
  private readonly name = inject(SelectedProductService).selectedProduct?.productName;
  protected readonly product = this.name === 'JX' ? 'Zelkoran Total' : this.name;
}
