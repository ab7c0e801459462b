import { Component, inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { getTvSlides } from '../diagnosis/tutorial-steps';
import { FaultTutorialComponent } from '../diagnosis/tutorial.component';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';

/** Shows what a customer without television can try alone. */
@Component({
  selector: 'app-tv-slider',
  imports: [FaultTutorialComponent, HeaderComponent],
  template: `
    <app-header title="TV" [backTo]="back" quiet />
    <app-fault-tutorial
      [slides]="slides"
      yes="Sí"
      (shown)="tellStep($event)"
      (diagnose)="diagnose()"
      (worked)="answer($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class TvSliderPage {
  private readonly events = inject(FaultEventsService);
  private readonly stepTo = stepTo();

  protected readonly back = backTo(FaultPages.picker);
  protected readonly slides = getTvSlides(inject(FaultRecordService).isIptv);

  constructor() {
    const analytics = inject(AnalyticsService);
    whileInView(() => {
      this.tellStep(1);
      void analytics.report({ swrve: 'pantalla2_problemaservicios_tv' });
    });
  }

  protected tellStep(step: number): void {
    const names = [`View_tutorial_tv_p${step}`, `view_tutorial_iptv_p${step}`] as const;
    this.events.tvPage('View', `Paso ${step}`, ...names);
  }

  protected diagnose(): void {
    this.events.tvPage(
      'click',
      'Diagnosticar ahora',
      'diagnosticar_ahora_tutorial_tv_click',
      'diagnosticar_tutorial_iptv_click',
    );
    void this.stepTo(FaultPages.tvForm);
  }

  protected answer(hasWorked: boolean): void {
    const word = hasWorked ? 'SI' : 'NO';
    this.events.tvPage(
      'Tutorial ¿Funcionó?',
      word,
      `${word}_funciono_tutorial_tv_click`,
      `tutorial_iptv_${word.toLowerCase()}_click`,
    );
    void this.stepTo(hasWorked ? FaultPages.confirmation('TUTORIAL') : FaultPages.tvForm);
  }
}
