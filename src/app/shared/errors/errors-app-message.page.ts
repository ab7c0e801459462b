import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { ErrorPageTypes } from '../../core/constants/error-page-routes';
import { SUPPORT_CHAT_LINK } from '../../core/constants/links';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { rowOf } from '../../core/row-of';
import { StorageService } from '../../core/storage/storage.service';
import { ResultComponent } from '../result/result.component';
import {
  ANY_ERROR,
  ErrorPageStorageKeys,
  FLOW_ERRORS,
  REGISTRATION_ERRORS,
  SIMPLE_ERRORS,
} from './error-screens';

const ERROR_CODE = 500;

/** The end of a flow that failed. Its address says which flow, and what failed in it. */
@Component({
  selector: 'app-errors-app-message',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result [picture]="item().urlImagen" [heading]="item().titulo" [lines]="lines()">
      <ng-container ngProjectAs="ion-button">
        @if (type() === types.ERROR_CUENTA) {
          <ion-button (click)="navigateToHome()">Reintentar</ion-button>
          <ion-button fill="outline" (click)="openChat()">Ir a soporte WhatsApp</ion-button>
        } @else {
          <ion-button (click)="navigateToHome()">Volver al inicio</ion-button>
        }
      </ng-container>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ErrorsAppMessageComponent implements OnInit {
  readonly type = input.required<string>();
  readonly typeComponent = input<string>();

  private readonly links = inject(LinkOpenerService);
  private readonly storage = inject(StorageService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly goHome = goHome();

  protected readonly types = ErrorPageTypes;
  protected readonly registrationText =
    REGISTRATION_ERRORS[this.storage.getData(ErrorPageStorageKeys.KEY_NAME) ?? ''];
  private readonly flowError = computed(
    () => FLOW_ERRORS[`${this.type()}/${this.typeComponent()}` as keyof typeof FLOW_ERRORS],
  );
  protected readonly item = computed(
    () => rowOf(SIMPLE_ERRORS, this.type()) ?? this.flowError()?.item ?? ANY_ERROR,
  );
  protected readonly lines = computed(() => {
    const { textoUno = this.registrationText, showErrorCode } = this.item();
    return [textoUno, showErrorCode && `Error: ${ERROR_CODE}`].map((line) => line || null);
  });

  constructor() {
    whileInView(() => ({
      unsubscribe: () => this.storage.removeData(ErrorPageStorageKeys.KEY_NAME),
    }));
  }

  ngOnInit(): void {
    if (rowOf(SIMPLE_ERRORS, this.type())) return;
    const { origin, error_descripcion } = this.flowError() ?? {};
    const event = this.type() === 'erroresZunfo' ? 'zunfo_error_no_compra' : 'errores';
    const codigo_error = origin && String(ERROR_CODE);
    const dimensions = { origin, error_descripcion, codigo_error };
    this.firebaseAnalytics.setFirebaseTagueoError(event, null, null, undefined, dimensions);
  }

  protected openChat(): void {
    this.links.open(SUPPORT_CHAT_LINK);
  }

  protected navigateToHome(): void {
    void this.goHome();
  }
}
