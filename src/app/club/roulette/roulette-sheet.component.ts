import { Component, inject, input, output } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** Frame of the sheets that open above the roulette. */
@Component({
  selector: 'app-roulette-sheet',
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="closeModal()">
        <img class="mz-icon" src="assets/quorvandix/generics-pages/CloseDark.svg" alt="" />
      </button>
      <h2 class="mz-display">{{ heading() }}</h2>
      <div class="text" tabindex="0"><ng-content /></div>
      <ng-content select=".mz-actions" />
    </div>
  `,
  styles: `
    h2 {
      padding-right: var(--mz-6);
    }

    .text {
      max-height: 62vh;
      overflow-y: auto;
    }
  `,
})
export class RouletteSheetComponent {
  readonly heading = input.required<string>();
  readonly closed = output();
  private readonly modals = inject(ModalController);

  protected closeModal(): void {
    void this.modals.dismiss();
    this.closed.emit();
  }
}
