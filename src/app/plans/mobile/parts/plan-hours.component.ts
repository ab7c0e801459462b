import { Component, computed, input } from '@angular/core';
import { SocialHours } from '../mobile-offer';

/** Apps for which plans name the hours that data last, with their pictures. */
export const HOUR_APPS = (
  [
    ['netflix', 'Netflix'],
    ['youtube', 'YouTube'],
    ['tiktok', 'TikTok'],
  ] as const
).map(([key, name]) => ({ key, name, picture: `assets/quorvandix/capl/mobile/${key}.svg` }));

/** Tells how long a plan's data last in some apps. An app without a value from the operator is left out. */
@Component({
  selector: 'app-plan-hours',
  template: `
    @if (apps().length) {
      <p>
        <b>¡Tú eliges cómo usar tus {{ data() }}!</b>
      </p>
      <ul>
        @for (app of apps(); track app.key) {
          <li>
            <img class="mz-icon" [src]="app.picture" [alt]="app.name" />
            {{ app.hours }} hrs
          </li>
        }
      </ul>
      <small>*Horas referenciales por el uso de tus datos</small>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      gap: var(--mz-2) var(--mz-4);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
    }

    small {
      font: var(--mz-caption);
      color: var(--mz-text-soft);
    }
  `,
})
export class PlanHoursComponent {
  readonly hours = input<SocialHours>();
  /** Data of the plan: "30 GB". */
  readonly data = input('');

  protected readonly apps = computed(() =>
    HOUR_APPS.map((app) => ({ ...app, hours: this.hours()?.[app.key] })).filter(
      ({ hours }) => hours,
    ),
  );
}
