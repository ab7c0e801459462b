import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { RequestRecordsService } from '../request-records.service';
import { migrationEnd } from './migration-end';
import { MigrationEvents } from './migration-events.service';

/** The change of plan is on its way. */
@Component({
  selector: 'app-migration-confirmation',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/capl/icon-success-2.svg"
      [heading]="end().heading"
      [lines]="end().lines"
      [attentionCode]="end().code ?? null"
    >
      <app-header title="Confirmación" control="none" />
      @if (end().rows.length) {
        <dl class="mz-card mz-facts">
          @for (row of end().rows; track row[0]) {
            <div>
              <dt>{{ row[0] }}</dt>
              <dd>{{ row[1] }}</dd>
            </div>
          }
        </dl>
      }
      <ion-button (click)="close()">{{ button }}</ion-button>
    </app-result>
  `,
  styleUrl: './migration.scss',
  host: { class: 'ion-page mz-plain' },
})
export class MigrationConfirmationPage implements OnInit {
  /** Route parameter: the attention code, or "0". */
  readonly uniqueCode = input.required<string>();

  private readonly records = inject(RequestRecordsService);
  private readonly events = inject(MigrationEvents);
  private readonly goHome = goHome();
  private readonly request = this.records.filed.current;
  private readonly product = this.request?.product ?? null;
  private readonly plan = this.request?.plan ?? null;

  protected readonly end = computed(() =>
    migrationEnd(this.product, this.plan, this.uniqueCode(), this.request?.email),
  );
  protected readonly button =
    isMobileProduct(this.product) && !isPrepaidProduct(this.product)
      ? 'Volver a mi línea'
      : 'Volver al inicio';

  constructor() {
    onBackKey(() => this.close());
  }

  ngOnInit(): void {
    if (this.plan) this.events.end(this.plan, this.uniqueCode(), this.request);
  }

  protected close(): void {
    this.events.close(this.plan, this.uniqueCode());
    this.records.forget();
    void this.goHome();
  }
}
