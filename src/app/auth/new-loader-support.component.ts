import { Component, DestroyRef, inject, signal } from '@angular/core';
import { timer } from 'rxjs';
import { creepingProgress } from '../core/creeping-progress';
import { StatusBar } from '../platform/status-bar';

const SLOGANS = [
  'Pagar tus recibos',
  'Gestionar tus servicios',
  'Canjear tus beneficios',
  'Realizar recargas',
  'y mucho más...',
];

/** Milliseconds until the first slogan changes, and between later changes. */
const TURNS = [2450, 2000] as const;

/** Covers the screen from the last digit of the password until the home has loaded. */
@Component({
  selector: 'app-new-loader-support',
  template: `
    <img class="ground" src="assets/img/m_onboarding.svg" alt="" />
    <p class="mz-lead">En la app Mi Zelkoran puedes</p>
    <p class="mz-display">
      @for (shown of [slogan()]; track shown) {
        <span animate.enter="arrives">{{ slogans[shown] }}</span>
      }
    </p>
    <div class="track"><i [style.scale]="progress() + ' 1'"></i></div>
    <p role="status">Estamos cargando tu información.</p>
  `,
  styleUrl: './new-loader-support.component.scss',
})
export class NewLoaderSupportComponent {
  protected readonly slogans = SLOGANS;
  protected readonly slogan = signal(0);
  protected readonly progress = creepingProgress(10);

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
    const turns = timer(...TURNS).subscribe((turn) => this.slogan.set((turn + 1) % SLOGANS.length));
    inject(DestroyRef).onDestroy(() => turns.unsubscribe());
  }
}
