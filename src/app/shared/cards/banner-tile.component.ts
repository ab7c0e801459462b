import { Component, input, output } from '@angular/core';
import { RowSkeletonComponent } from './row-skeleton.component';
import { RowComponent } from './row.component';

/** A way into a flow among the home's offers: over the whole row, or beside another one. */
@Component({
  selector: 'app-banner-tile',
  imports: [RowComponent, RowSkeletonComponent],
  template: `
    <app-row-skeleton>
      <app-row [icon]="icon()" [label]="label()" [isHalf]="isHalf()" (picked)="picked.emit()" />
    </app-row-skeleton>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class BannerTileComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  readonly isHalf = input(false);
  readonly picked = output();
}
