import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { map, timer } from 'rxjs';

const DELAY = 2000;

/** Shows grey bars for two seconds, while the home settles, and then the row itself. */
@Component({
  selector: 'app-row-skeleton',
  imports: [IonSkeletonText],
  template: `
    @if (isShown()) {
      <ng-content />
    } @else {
      <div class="mz-card mz-row" aria-hidden="true">
        <ion-skeleton-text animated class="icon" />
        <span>
          <ion-skeleton-text animated class="label" />
          <ion-skeleton-text animated class="detail" />
        </span>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .icon {
      flex: none;
      width: 44px;
      height: 44px;
    }

    .label {
      width: 72%;
      height: 16px;
    }

    .detail {
      width: 88%;
      height: 12px;
      margin-top: var(--mz-2);
    }
  `,
})
export class RowSkeletonComponent {
  protected readonly isShown = toSignal(timer(DELAY).pipe(map(() => true)));
}
