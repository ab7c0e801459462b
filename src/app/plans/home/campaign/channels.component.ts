import { Component, output, signal } from '@angular/core';
import { toggledIn } from '../../../core/toggled-in';
import { contentPicture } from '../../../shared/content-picture';

const picture = (number: number) => contentPicture(`appqv/capl/hogar/canales/gp${number}.png`);

const KINDS = [
  'Locales',
  'Deportes',
  'Infantiles',
  'Culturales',
  'Estilo de vida y música',
  'Novelas',
  'Series y películas',
  'Noticias, religión e internacionales',
];

export type ChannelGroup = 'HD' | 'SD';

/** Groups of channels. Their pictures are numbered from `first` on. */
const GROUPS: readonly { key: ChannelGroup; title: string; first: number }[] = [
  { key: 'HD', title: 'Bloque HD (75 canales)', first: 2 },
  { key: 'SD', title: 'Estándar Digital (105 canales SD)', first: 10 },
];

/** Lists the channels that come with television, by their kind. */
@Component({
  selector: 'app-channels',
  template: `
    @for (group of groups; track group.key) {
      <section class="mz-card">
        @let isOpen = opened().includes(group.key);
        <h2>{{ group.title }}</h2>
        <img [src]="cover" width="358" height="150" alt="" />
        @if (isOpen) {
          @for (kind of group.kinds; track kind.name) {
            <img [src]="kind.picture" width="320" height="56" [alt]="kind.name" />
          }
        }
        <button class="mz-link" [attr.aria-expanded]="isOpen" (click)="toggle(group.key)">
          {{ isOpen ? 'Ver menos' : 'Ver todos los canales' }}
        </button>
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    section {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-strong);
    }

    img {
      width: 100%;
      height: auto;
      border-radius: var(--mz-r-small);
    }

    button {
      min-height: var(--mz-target);
      text-align: center;
    }
  `,
})
export class ChannelsComponent {
  readonly toggled = output<ChannelGroup>();

  protected readonly cover = picture(1);
  protected readonly groups = GROUPS.map((group) => ({
    ...group,
    kinds: KINDS.map((name, i) => ({ name, picture: picture(group.first + i) })),
  }));
  protected readonly opened = signal<readonly ChannelGroup[]>([]);

  protected toggle(group: ChannelGroup): void {
    this.opened.update((opened) => toggledIn(opened, group));
    this.toggled.emit(group);
  }
}
