import { Component, computed, input } from '@angular/core';

interface Feature {
  icon?: string;
  /** Text in bold. */
  heading?: string;
  lines?: readonly string[];
  /** Text after the last line. */
  extra?: string;
}

const SVG = 'assets/icon/svg/';
const NOT_INCLUDED = 'No incluye';

/**
 * Row for one service of a home plan. `title` says which: on a card "Internet", "Móvil", "Línea Fija", "TV",
 * "Decos HD" or "Beneficios"; where two plans stand side by side (`sectionCompare`) "Internet", "Móvil", "TV",
 * "Fija", "Decos HD" or "Benefit". Any other title shows nothing.
 */
@Component({
  selector: 'app-plan-feature',
  template: `
    @if (feature(); as feature) {
      @if (feature.icon) {
        <img class="mz-icon" [src]="feature.icon" alt="" />
      }
      <span>
        @if (feature.heading) {
          <b>{{ feature.heading }}</b>
        }
        @for (line of feature.lines; track $index) {
          <small [class.missing]="line === missing">
            {{ line }}
            @if ($last && feature.extra) {
              <span [class.accent]="origin() === 'motor'">{{ feature.extra }}</span>
            }
          </small>
        }
      </span>
      @if (!sectionCompare() && title() === 'Beneficios') {
        <img class="benefit" src="assets/icon/svg/shop/icon-disney-plus.png" alt="" />
      }
    }
    @if (sectionCompare() && title() === 'Benefit' && imgBenefit()) {
      <img class="wide" [src]="imgBenefit()" alt="" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--mz-2) var(--mz-3);
    }

    :host:empty {
      display: none;
    }

    span {
      flex: 1;
    }

    b {
      display: block;
      font: var(--mz-strong);
    }

    small {
      display: block;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    small .accent {
      color: var(--mz-good);
      font-weight: 650;
    }

    .missing {
      color: var(--mz-gift);
      font-weight: 650;
    }

    .benefit {
      width: 40px;
      height: 40px;
    }

    .wide {
      width: 100%;
      height: 40px;
      object-fit: contain;
    }
  `,
})
export class PlanFeatureComponent {
  readonly title = input('');
  readonly iconSrc = input('');
  /** Texts of the row, each at a fixed index. */
  readonly values = input<readonly string[]>([]);
  readonly sectionCompare = input(false);
  /** True when the plan has the service; used only with `sectionCompare`. */
  readonly include = input(false);
  readonly imgBenefit = input('');
  /** "motor" for an offer made for this customer, "db" for one of the app's database. */
  readonly origin = input<string | undefined>('');

  protected readonly missing = NOT_INCLUDED;
  protected readonly feature = computed(() =>
    this.sectionCompare() ? this.compared() : this.own(),
  );

  /** Content of the row on a card. */
  private own(): Feature | undefined {
    const icon = this.iconSrc();
    const isMotor = this.origin() === 'motor';
    const [first = ''] = this.values();
    switch (this.title()) {
      case 'Internet':
        return { ...this.speeds(), icon: isMotor ? icon : `${SVG}internet_grey.svg` };
      case 'Línea Fija':
        return {
          icon: isMotor ? icon : `${SVG}phone_grey.svg`,
          heading: first,
          lines: ['A fijos Zelkoran'],
          extra: isMotor || this.origin() === 'db' ? '+100 minutos' : '',
        };
      case 'TV':
        return { icon: SVG + (isMotor ? 'shop/TV-2.svg' : 'tv_grey.svg'), heading: 'Zelkoran TV' };
      case 'Decos HD':
        return { icon, heading: first };
      case 'Móvil':
      case 'Beneficios':
        return { icon, heading: this.title(), lines: [first] };
      default:
        return undefined;
    }
  }

  /** Content of the row beside another plan. */
  private compared(): Feature | undefined {
    const icon = this.iconSrc();
    const [first = ''] = this.values();
    const words = (heading: string, text: string): Feature => ({
      icon,
      heading,
      lines: [this.include() ? text : NOT_INCLUDED],
    });
    switch (this.title()) {
      case 'Internet':
        return this.include() ? { ...this.speeds(), icon } : { icon, lines: [NOT_INCLUDED] };
      case 'Móvil':
        return words('Móvil', first);
      case 'TV':
        return words('Zelkoran TV', 'Canales HD + Canales exclusivos');
      case 'Fija':
        return words('Llamadas Ilimitadas', 'A fijos Zelkoran +100 minutos');
      case 'Decos HD':
        return this.include() ? { icon, heading: first } : { icon, lines: [NOT_INCLUDED] };
      case 'Benefit':
        return words('Beneficios', 'Sin costo adicional');
      default:
        return undefined;
    }
  }

  private speeds(): Feature {
    const [speed = '', down = '', up = ''] = this.values();
    return {
      heading: speed || 'Internet',
      lines: [down && `Velocidad de descarga ${down}`, up && `Velocidad de subida ${up}`].filter(
        Boolean,
      ),
    };
  }
}
