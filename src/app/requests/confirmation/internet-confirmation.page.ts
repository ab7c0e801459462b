import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { InfoComponent } from '../../shared/notices/info.component';
import { ResultComponent } from '../../shared/result/result.component';
import { summaryKind } from '../kinds/summary-kinds';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestRecordsService } from '../request-records.service';

/** A suspension or a cancellation has been filed. */
@Component({
  selector: 'app-internet-confirmation',
  imports: [HeaderComponent, InfoComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/suspension/success_process.svg"
      heading="Tu solicitud se envió con éxito"
      [lines]="lines"
      [attentionCode]="uniqueCode()"
    >
      <app-header title="Confirmación" control="none" />
      @if (kind) {
        <app-info
          [message]="
            'Recuerda que tu ' + kind.name + ' demora unos minutos en mostrarse en tus solicitudes'
          "
        />
      }
      <ion-button (click)="close()">Volver a mi línea</ion-button>
    </app-result>
  `,
  styles: `
    app-info {
      text-align: start;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class InternetConfirmationPage implements OnInit {
  /** Route parameter: its attention code, or "0". */
  readonly uniqueCode = input.required<string>();

  private readonly records = inject(RequestRecordsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly request = this.records.summary.current;
  private readonly goHome = goHome();

  protected readonly kind = this.request && summaryKind(this.request);
  protected readonly lines = (this.request && this.kind?.confirmation(this.request)) ?? [];

  constructor() {
    onBackKey(() => this.close());
  }

  ngOnInit(): void {
    const { request, kind } = this;
    if (request) kind?.events.confirmed?.(request, this.analytics, this.uniqueCode());
  }

  /** The button and the phone's back key. Nothing of the request is left for the next one. */
  protected close(): void {
    this.records.forget();
    void this.goHome();
  }
}
