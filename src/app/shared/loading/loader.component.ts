import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModalService } from '../../core/modal/modal.service';
import { LoaderGifComponent } from '../../core/start-up/loader-gif.component';

interface Cover {
  text?: string;
  /** The page shows through. */
  isClear?: true;
  /** The page's header stays in view. */
  isBelowHeader?: true;
}

/** By number; 2 is a loading screen of its own. */
const COVERS: Readonly<Record<number, Cover>> = {
  1: { isClear: true },
  3: { text: 'Estamos procesando tu pago' },
  4: {},
  5: { isBelowHeader: true },
  6: { text: 'Estamos cargando tu información' },
};

/** Covers its page while `ModalService` says so; whoever has raised the cover lowers it. */
@Component({
  selector: 'app-loader',
  imports: [LoaderGifComponent],
  template: `
    @if (type() === 2 && !toHome()) {
      <app-loader-gif [isLoggout]="isLoggout()" />
    }
    @if (cover(); as cover) {
      <div
        class="mz-wait"
        role="status"
        [class.clear]="cover.isClear"
        [class.below-header]="cover.isBelowHeader"
      >
        <div class="mz-ring"><img src="assets/img/m_onboarding.svg" alt="" /></div>
        @if (cover.text) {
          <p>{{ cover.text }}</p>
        } @else {
          <span class="mz-only-read">Cargando</span>
        }
      </div>
    }
  `,
  styles: `
    .mz-wait,
    app-loader-gif {
      position: absolute;
      inset: 0;
      z-index: 100; /* above the header of its page */
    }

    .clear {
      background: rgb(255 255 255 / 0.5);
    }

    .below-header {
      top: 3.5rem;
    }
  `,
})
export class LoaderComponent {
  /** The page that is being opened has a loading screen of its own. */
  readonly toHome = input(false);
  readonly isLoggout = input(false);

  private readonly state = toSignal(inject(ModalService).loaderState);
  protected readonly type = computed(() => (this.state()?.show ? this.state()?.type : undefined));
  protected readonly cover = computed(() => COVERS[this.type() ?? 0]);
}
