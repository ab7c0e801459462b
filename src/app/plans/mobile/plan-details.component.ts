import { Component, input } from '@angular/core';
import { MobileOffer } from './mobile-offer';

/** What a plan includes beside its data. */
@Component({
  selector: 'app-plan-details',
  template: `
    @if (withHours() && offer().typePlan === 'UP' && offer().social; as social) {
      <p>
        <b>¡Tú eliges cómo usar tus {{ offer().moreDetails?.cantidadInternet }}GB!</b>
      </p>
      <ul class="hours">
        @for (app of apps; track app.key) {
          <li>
            <img class="mz-icon" [src]="folder + app.key + '.svg'" [alt]="app.name" />
            {{ social[app.key] }} hrs
          </li>
        }
      </ul>
      <small>*Horas referenciales por el uso de tus datos</small>
    }
    @if (offer().moreDetails?.nroGroup) {
      <p class="apps">
        <img [src]="offer().moreDetails!.imgSocialMedia" alt="" />
        Apps Ilimitadas por 12 meses
      </p>
    }
    <p>{{ offer().moreDetails?.planRpm }}</p>
    <p>{{ offer().moreDetails?.planSms }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-2);
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      font: var(--mz-small);
      text-align: start;
    }

    .hours {
      display: flex;
      flex-wrap: wrap;
      gap: var(--mz-2) var(--mz-4);
    }

    li,
    .apps {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
    }

    .apps img {
      height: 24px;
    }

    small {
      font: var(--mz-caption);
      color: var(--mz-text-soft);
    }
  `,
})
export class PlanDetailsComponent {
  readonly offer = input.required<MobileOffer>();
  /** How long the data last in some apps. */
  readonly withHours = input(false);

  protected readonly folder = 'assets/quorvandix/capl/mobile/';
  protected readonly apps = [
    { key: 'netflix', name: 'Netflix' },
    { key: 'youtube', name: 'YouTube' },
    { key: 'tiktok', name: 'TikTok' },
  ] as const;
}
