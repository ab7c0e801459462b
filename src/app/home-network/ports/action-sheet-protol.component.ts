import { Component, computed, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { isCable } from './port-rule';

const getNatProtocols = ['TCP', 'UDP', 'TCP/UDP'];

/** Lists the protocols of a port rule. It closes with the tapped protocol. */
@Component({
  selector: 'app-action-sheet-protol',
  template: `
    <ul class="mz-sheet-body mz-list">
      @for (name of protocols(); track name) {
        <li>
          <button
            class="mz-row"
            [attr.aria-current]="name === protocol() || null"
            (click)="choose(name)"
          >
            <i class="mz-mark"></i>
            <b>{{ name }}</b>
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      gap: 0;
    }
  `,
})
export class ActionSheetProtolComponent {
  readonly protocol = input<string>();
  readonly tech = input<string>();

  private readonly modals = inject(ModalController);
  /** Protocols to choose from; on fibre a rule takes only one. */
  protected readonly protocols = computed(() =>
    getNatProtocols.filter((name) => isCable(this.tech()) || !name.includes('/')),
  );

  protected choose(name: string): void {
    void this.modals.dismiss(name);
  }
}
