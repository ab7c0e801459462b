import { Component, DestroyRef, inject, input } from '@angular/core';
import { AnalyticsService } from '../analytics/analytics.service';
import { loadTime } from '../analytics/load-time';
import { creepingProgress } from '../creeping-progress';
import { getGeneralParameter } from '../general-parameter';
import { StorageService } from '../storage/storage.service';

/** Loading screen that fills the page: the logo, a progress bar, and a text. */
@Component({
  selector: 'app-loader-gif',
  template: `
    <div class="mark">
      <img class="ribbon" src="assets/img/m_onboarding_white.svg" width="120" height="120" alt="" />
    </div>
    <div class="track"><i [style.scale]="progress() + ' 1'"></i></div>
    @if (!isLoggout()) {
      <p role="status">Estamos cargando tu información.</p>
      @if (message.status === 1) {
        <p>{{ message.body }}</p>
      }
    }
  `,
  styleUrl: './loader-gif.component.scss',
})
export class LoaderGifComponent {
  /** True while signing out: no texts show. */
  readonly isLoggout = input(false);

  protected readonly progress = creepingProgress(20);
  protected readonly message = getGeneralParameter<{ body: string; status: number }>(
    inject(StorageService),
    'SCREEN_LOADER_GIFT',
  )?.value ?? { body: '', status: 0 };

  constructor() {
    const tellLoadTime = loadTime();
    void inject(AnalyticsService).report({
      gtm: ['pageview', 'view', 'Loading'],
      load: ['Loading Horizontal Start', 0],
    });
    inject(DestroyRef).onDestroy(() => void tellLoadTime('Loading'));
  }
}
