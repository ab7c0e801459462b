import { Component, inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { DiagnosisStartService } from '../diagnosis/diagnosis-start.service';
import { getMobileSlides } from '../diagnosis/tutorial-steps';
import { FaultTutorialComponent } from '../diagnosis/tutorial.component';
import { FaultModalScreen } from '../fault-card/fault-texts';
import { FaultEventsService, TicketNames } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { faultTicket } from '../tickets/ticket-body';
import { TicketUseCase } from '../tickets/use-cases';

/** Shows what a customer without mobile data can try alone. The diagnosis needs no form. */
@Component({
  selector: 'app-movil-slider-tips',
  imports: [FaultTutorialComponent, HeaderComponent],
  template: `
    <app-header title="Móvil" [backTo]="back" quiet />
    <app-fault-tutorial
      [slides]="slides"
      [isBusy]="diagnosis.isBusy()"
      (shown)="tellStep($event)"
      (diagnose)="onDiagnosticMovil('click', 'Diagnosticar ahora', clickName)"
      (worked)="answer($event)"
    />
  `,
  providers: [DiagnosisStartService],
  host: { class: 'ion-page mz-plain' },
})
export class MovilSliderTipsPage {
  protected readonly diagnosis = inject(DiagnosisStartService);
  private readonly events = inject(FaultEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly record = inject(FaultRecordService);
  private readonly stepTo = stepTo();
  private readonly isAndroid = this.record.read('isAndroid') === 'true';
  private readonly system = this.isAndroid ? 'android' : 'ios';

  protected readonly back = backTo(FaultPages.picker);
  protected readonly slides = getMobileSlides(this.isAndroid);
  protected readonly clickName = this.isAndroid
    ? 'tuto_movil_android_click_diagnosticar'
    : 'tutorial_movil_ios_click_diagnosticar';

  constructor() {
    whileInView(() => {
      this.tellStep(1);
    });
  }

  protected tellStep(step: number): void {
    this.tell('view', `tutorial_p${step}`, `view_tutorial_movil_${this.system}_p${step}`);
  }

  protected answer(hasWorked: boolean): void {
    const word = hasWorked ? 'SI' : 'NO';
    const event = `${word}_funciono_tutorial_movil_${this.system}_click`;
    const label = word.toLowerCase();
    if (!hasWorked) return this.onDiagnosticMovil('tutorial - funciono', label, event);
    this.tell('tutorial - funciono', label, event);
    void this.stepTo(FaultPages.confirmation('TUTORIAL'));
  }

  protected onDiagnosticMovil(action: string, label: string, event: string): void {
    if (this.diagnosis.isBusy()) return;
    this.tell(action, label, event);
    const { relatedObject, entries } = this.record.subject();
    this.diagnosis.start({
      ticket: faultTicket(relatedObject, [
        ...entries,
        { key: 'useCase', value: TicketUseCase.NO_NAVEGA },
        { key: 'technology', value: '4G' },
      ]),
      progress: FaultPages.mobileProgress,
      back: FaultPages.picker,
      name: TicketNames.NAME_MOBILE,
      component: 'SLIDES',
      useCase: TicketUseCase.MOBILE,
      pantalla: FaultModalScreen.MOVIL_CREAR,
    });
  }

  private tell(action: string, label: string, event: string): void {
    void this.analytics.report({
      firebaseBasic: event,
      gtm: ['Asistencia Movil', action, label, this.events.dimensions('mobile')],
    });
  }
}
