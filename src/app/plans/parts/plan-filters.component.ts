import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';

const FOLDER = 'assets/icon/svg/shop/filters-icon/icon-filter-';
/** Icon for each kind of plan. Engine and database write some of them differently. */
const SIGNS: Readonly<Record<string, string | undefined>> = {
  'Migra a fibra': 'fibra',
  'Completa TV': 'completa-tv',
  Todos: 'todos',
  Trio: 'trio',
  Vazu: 'trio',
  Duo: 'duo',
  Dúo: 'duo',
  Internet: 'internet',
  TV: 'tv',
};

/** Lets the customer narrow a list to one kind of plan. The chosen one is always in view. */
@Component({
  selector: 'app-plan-filters',
  template: `
    <nav class="mz-swipe" aria-label="Tipos de plan">
      @for (name of names(); track name) {
        @let isChosen = name === chosen();
        <button [attr.aria-pressed]="isChosen" (click)="picked.emit(name)">
          <img class="mz-icon" [src]="sign(name, isChosen)" alt="" />
          {{ name }}
        </button>
      }
    </nav>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
      min-height: var(--mz-target);
      padding-inline: var(--mz-4);
      border-radius: var(--mz-r-pill);
      background: var(--mz-surface);
      font: var(--mz-strong);
    }

    button[aria-pressed='true'] {
      background: var(--mz-action);
      color: var(--mz-text-on-action);
    }
  `,
})
export class PlanFiltersComponent<Name extends string> {
  readonly names = input.required<readonly Name[]>();
  readonly chosen = input.required<string>();
  readonly picked = output<Name>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => {
      this.chosen();
      const button = this.element.querySelector('[aria-pressed="true"]');
      button?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    });
  }

  protected sign(name: string, isChosen: boolean): string {
    return `${FOLDER}${SIGNS[name]}${isChosen ? '-on' : ''}.svg`;
  }
}
