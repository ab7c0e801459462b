import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { SpinnerGestionProperties } from './spinner-gestion.service';

@Component({
  selector: 'app-spinner-gestion',
  template: `
    @if (entry(); as entry) {
      <img [src]="entry.image" alt="Imagen" />
      <h1 class="mz-display">{{ entry.title }}</h1>
      <p class="mz-lead">{{ entry.description }}</p>
    }
    <div class="track"><i [style.scale]="progress() / 100 + ' 1'"></i></div>
    <p role="status">Estamos cargando tu información, esto puede tardar unos minutos</p>
  `,
  styleUrl: './new-loader-support.component.scss',
  styles: `
    :host {
      transition: opacity 300ms;

      &.away {
        opacity: 0;
      }
    }

    img {
      width: min(264px, 70vw, 40vh);
      aspect-ratio: 6 / 5;
    }

    .track {
      margin-top: var(--mz-5);
    }
  `,
})
export class SpinnerGestionComponent implements OnInit {
  readonly spinnerPropertiesGestion = input.required<SpinnerGestionProperties>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly index = signal(1); // the second entry shows first
  protected readonly progress = signal(0);
  protected readonly entry = computed(() => {
    const { imageLists, textLists, textListsDesc } = this.spinnerPropertiesGestion();
    const index = this.index() % imageLists.length;
    const image = imageLists[index];
    return image && { image, title: textLists[index], description: textListsDesc[index] };
  });

  ngOnInit(): void {
    const { rotationTime, timeoutProgress } = this.spinnerPropertiesGestion();
    if (rotationTime) this.every(rotationTime, () => this.index.update((index) => index + 1));
    if (!timeoutProgress) this.progress.set(100);
    else
      this.every(timeoutProgress / 100, () =>
        this.progress.update((now) => Math.min(100, now + 1)),
      );
  }

  private every(milliseconds: number, step: () => void): void {
    const timer = setInterval(step, milliseconds);
    this.destroyRef.onDestroy(() => clearInterval(timer));
  }
}
