import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';

let count = 0;

/** The box by which a customer accepts terms, and the link that shows them. */
@Component({
  selector: 'app-terms-box',
  template: `
    <label>
      <input
        #box
        [id]="id"
        type="checkbox"
        [attr.aria-labelledby]="id + '-sentence'"
        [checked]="isAccepted()"
        [disabled]="isDisabled()"
        (change)="tick(box)"
      />
    </label>
    <p [id]="id + '-sentence'">
      @if (policy()) {
        <label [attr.for]="id">He leído la</label>&ngsp;
        <button class="mz-link" (click)="policyOpened.emit()">{{ policy() }}</button> y&ngsp;
      }
      <label [attr.for]="id">{{ label() }}</label>&ngsp;
      <button class="mz-link" (click)="opened.emit()">{{ link() }}</button>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
    }

    /* the area for a finger is larger than the box */
    label:has(input) {
      flex: none;
      display: grid;
      place-items: center;
      width: var(--mz-target);
      height: var(--mz-target);
      margin: -12px;
    }

    input {
      width: 24px;
      height: 24px;
      margin: 0;
      accent-color: var(--mz-action);
    }

    /* tall enough for a finger; the negative margin keeps the lines of the sentence together */
    button {
      padding-block: 12px;
      margin-block: -6px;
      text-decoration: underline;
    }
  `,
  host: { class: 'mz-card' },
})
export class TermsBoxComponent {
  /** The page decides whether the box is ticked: some pages first show the terms. */
  readonly isAccepted = input.required<boolean>();
  /** True while something else on the page is missing. */
  readonly isDisabled = input(false);
  readonly label = input('Acepto los');
  readonly link = input('términos y condiciones');
  /** Second text that the customer confirms to have read: "política de privacidad". */
  readonly policy = input('');
  readonly ticked = output<boolean>();
  readonly opened = output();
  readonly policyOpened = output();
  protected readonly id = `terms-${++count}`;
  private readonly injector = inject(Injector);

  protected tick(box: HTMLInputElement): void {
    this.ticked.emit(box.checked);
    afterNextRender(() => (box.checked = this.isAccepted()), { injector: this.injector });
  }
}
