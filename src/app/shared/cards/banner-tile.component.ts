import { Component, input, output } from '@angular/core';
import { RowSkeletonComponent } from './row-skeleton.component';
import { RowComponent } from './row.component';

/** Opens a flow from among the home's offers. It takes a whole row, or half of one. */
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
