import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { ResultComponent } from '../../shared/result/result.component';
import { isRefusalOutcome, RefusalOutcome } from '../outcomes';
import { OWN_LINES } from '../ways';
import { OutcomePage } from './outcome-page';
import { refusalScreen } from './refusals';

/** Tells why a line cannot join, or not yet. */
@Component({
  selector: 'app-lma-empty',
  imports: [HeaderComponent, InternalSpinnerComponent, IonButton, IonContent, ResultComponent],
  template: `
    @if (wait.isLoading()) {
      <app-header title="Lineas adicionales" control="none" />
      <ion-content><app-internal-spinner /></ion-content>
    } @else if (screen(); as screen) {
      <app-result [picture]="screen.picture" [heading]="screen.heading" [lines]="screen.lines">
        <app-header title="Lineas adicionales" control="none" />
        @if (screen.hasRetry) {
          <ng-container ngProjectAs="ion-button">
            <ion-button (click)="otherLine()">Afiliar otra línea</ion-button>
          </ng-container>
        }
        <ion-button [fill]="screen.hasRetry ? 'outline' : 'solid'" (click)="goBack()">
          Volver a mi línea
        </ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class LmaEmptyComponent extends OutcomePage<RefusalOutcome> {
  protected readonly isShownHere = isRefusalOutcome;
  protected readonly screen = signal<ReturnType<typeof refusalScreen> | null>(null);

  protected show(refusal: RefusalOutcome): void {
    const screen = refusalScreen(refusal, this.record.current.way === OWN_LINES);
    this.screen.set(screen);
    const isTimed = refusal !== 'error_30_antiguedad';
    const hasUnit = !['errPorDeuda', 'errNoAplica', 'errNoCambia'].includes(refusal);
    const time = isTimed ? {} : { time: null };
    this.flow.tellView(screen.name, this.flow.way(), { ...time, unit: hasUnit ? 'M' : '' });
  }

  protected override forget(): void {
    super.forget();
    this.record.keep({ way: undefined });
  }

  protected goBack(): void {
    if (this.outcome() !== 'error_30_antiguedad') this.tell('volver a mi linea');
    void this.goHome();
  }

  protected otherLine(): void {
    const isSilent = ['errNoAplica', 'error_30_antiguedad'].includes(this.outcome()!);
    if (!isSilent) this.tell('afiliar otra linea');
    this.addAnother();
  }

  private tell(label: string): void {
    void this.flow.tell('lma', 'click', label, this.flow.way());
  }
}
