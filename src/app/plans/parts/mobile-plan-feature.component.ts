import { Component, computed, input } from '@angular/core';

type ComparedOffer = { typePlan?: string; difMegas?: number } | null | undefined;

/**
 * Row of a mobile plan beside another. `title` is "Internet", "Fija", "SMS" or "APPS"; any other shows nothing.
 */
@Component({
  selector: 'app-mobile-plan-feature',
  template: `
    @switch (title()) {
      @case ('APPS') {
        <span class="apps">
          <b>Apps Ilimitadas por 12&nbsp;meses</b>
          <img [src]="iconSrc()" alt="" />
          <small>Facebook e instagram</small>
          <small>(solo fotos)</small>
        </span>
      }
      @default {
        @if (name(); as name) {
          <img class="mz-icon" [src]="iconSrc()" alt="" />
          <span>
            @if (title() === 'Internet') {
              <b>{{ values()[0] }}</b>
              @if (!nuevo()) {
                <small>{{ name }}</small>
              }
              @if (change(); as change) {
                <small class="change" [attr.data-tone]="change">
                  <span aria-hidden="true">{{ change === 'good' ? '↑' : '↓' }}</span>
                  {{ values()[2] }}
                </small>
              }
            } @else {
              @if (values()[0]?.toLowerCase() !== name.toLowerCase()) {
                <small>{{ name }}</small>
              }
              <b>{{ values()[0] }}</b>
            }
          </span>
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-start;
      gap: var(--mz-2);
    }

    span {
      flex: 1;
    }

    b,
    small {
      display: block;
    }

    b {
      font: var(--mz-strong);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .change {
      font-weight: 650;
      color: var(--mz-late);
    }

    .change[data-tone='good'] {
      color: var(--mz-good);
    }

    .apps {
      flex: 1;
      text-align: center;
    }

    .apps img {
      height: 24px;
      max-width: 100%;
    }
  `,
})
export class MobilePlanFeatureComponent {
  readonly title = input('');
  readonly iconSrc = input('');
  /** Texts of the row, the main one first. In "Internet" the third says what the plan gains or loses. */
  readonly values = input<readonly (string | undefined)[]>([]);
  /** True for the new plan, false for the one that the line has. */
  readonly nuevo = input(false);
  /** True when the row also shows the difference in data. */
  readonly comparesData = input(false);
  readonly selectedOffer = input<ComparedOffer>();

  protected readonly name = computed(
    () =>
      ({
        Internet: 'Internet de tu plan',
        Fija: 'Llamadas Ilimitadas',
        SMS: 'Mensaje de texto',
      })[this.title()],
  );
  protected readonly change = computed(() => {
    const { typePlan, difMegas = 0 } = this.selectedOffer() ?? {};
    if (!this.comparesData()) return null;
    if (typePlan === 'UP') return 'good';
    return typePlan === 'DOWN' && difMegas > 0 ? 'late' : null;
  });
}
