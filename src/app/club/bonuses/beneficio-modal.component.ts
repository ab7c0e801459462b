import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { ModalController } from '@ionic/angular/modal-controller';
import { catchError, map, of } from 'rxjs';
import { recordReply } from '../../core/api/record-reply';
import { ContentService } from '../../core/content.service';

/** Explains what bonuses are, in the operator's words. */
@Component({
  selector: 'app-beneficio-modal',
  imports: [IonButton, IonSkeletonText],
  template: `
    <div class="mz-sheet-body">
      <h2 class="mz-display">Beneficios Zelkoran</h2>
      <div class="text" tabindex="0" [attr.aria-busy]="content() === undefined">
        @if (content() === undefined) {
          @for (line of [1, 2, 3, 4, 5, 6, 7, 8]; track line) {
            <ion-skeleton-text animated />
          }
        } @else {
          <div class="mz-lead" [innerHTML]="content()"></div>
        }
      </div>
      <div class="mz-actions">
        <ion-button (click)="closeModal()">Entiendo</ion-button>
      </div>
    </div>
  `,
  styles: `
    .text {
      display: grid;
      gap: var(--mz-2);
      max-height: min(280px, 45vh);
      overflow-y: auto;
    }

    ion-skeleton-text {
      height: 20px;
    }
  `,
})
export class BeneficioModalComponent {
  private readonly modals = inject(ModalController);

  /** Text of the operator; undefined while it is on its way, empty where it cannot be loaded. */
  protected readonly content = toSignal(
    inject(ContentService)
      .getStorage<{ modalContent?: string } | null>(0, 'BONO_CONTENT_URL')
      .pipe(
        recordReply(),
        map((file) => file?.modalContent ?? ''),
        catchError(() => of('')),
      ),
  );

  protected closeModal(): void {
    void this.modals.dismiss();
  }
}
