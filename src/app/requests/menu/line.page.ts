import { Component, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { formOf, HISTORY_MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { isOfOneLine } from '../request-kinds';

/** Asks which line of the bundle a copy of records is about. */
@Component({
  selector: 'app-assistance-select-line',
  imports: [CellphonePipe, HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Línea" [backTo]="back" />
    <ion-content>
      <main class="mz-page">
        <p id="question" class="mz-lead">Selecciona de que línea que deseas solicitar el detalle</p>
        <div class="mz-card mz-list" role="radiogroup" aria-labelledby="question">
          @for (line of lines; track line.identifier) {
            <label class="mz-row">
              <img class="mz-icon" src="assets/icon/svg/ico cel.svg" alt="" />
              <b>{{ line.identifier | cellphone }}</b>
              <input
                type="radio"
                class="mz-mark"
                name="line"
                [checked]="line.identifier === phoneNumber()"
                (change)="phoneNumber.set(line.identifier)"
              />
            </label>
          }
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!phoneNumber()" (click)="navigateTo()">AFILIAR</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class RequestLinePage implements OnInit {
  /** Route parameter: the copy that is asked for. */
  readonly type = input('');

  private readonly router = inject(Router);
  private readonly analytics = inject(RequestAnalyticsService);
  protected readonly lines = inject(ProductService).selectedProduct.current?.phonesList ?? [];
  protected readonly phoneNumber = signal('');
  protected readonly back = HISTORY_MENU;

  ngOnInit(): void {
    const label = this.name(
      'Detalle historico corte por robo - PO',
      'Detalle historico repo sim - PO',
    );
    this.analytics.push('pageview', 'view', label);
  }

  protected navigateTo(): void {
    const category = this.name('Detalle historico por robo', 'Detalle historico repo sim');
    this.analytics.push(category, 'click', 'Afiliar');
    if (!isOfOneLine(this.type())) return;
    // a matrix parameter, so that two lines are two pages
    const phoneNumber = this.phoneNumber();
    void this.router.navigate([...formOf(this.type()), { phoneNumber }]);
  }

  private name(ofTheft: string, ofChips: string): string {
    if (!isOfOneLine(this.type())) return '';
    return this.type() === 'robbery_suspensions' ? ofTheft : ofChips;
  }
}
