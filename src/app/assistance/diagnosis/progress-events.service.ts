import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { FaultEventsService, TicketNames, WSP_DEFAULT } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { Diagnosed } from './progress-plans';
import { ProgressEnd } from './progress-run';

/** Reports the three diagnoses to analytics while they run; each service has its own events. */
@Injectable({ providedIn: 'root' })
export class ProgressEventsService {
  private readonly events = inject(FaultEventsService);
  private readonly record = inject(FaultRecordService);
  private readonly analytics = inject(AnalyticsService);

  opened(service: Diagnosed, time: number, variant?: string): void {
    if (service === 'broadband') {
      const category = internetCategory(variant);
      const dimensions = this.events.dimensions('internet');
      this.events.tagManager(category, 'view', 'Analisis Internet', dimensions);
      this.events.loadTime(category, time, dimensions);
      this.internet(time);
    } else if (service === 'cableTv') {
      const dimensions = this.events.dimensions('tv');
      this.events.tagManager('Analisis TV', 'view', 'Analisis TV', dimensions);
      this.events.loadTime('Analisis TV', time, { ...dimensions, dimension11: '0' });
      this.events.suffixed('View_Diagnostico_TV', time);
    } else {
      const dimensions = this.events.dimensions('mobile');
      void this.analytics.report({
        firebaseBasic: 'view_tutorial_movil_diagnostico_servicio',
        gtm: ['Asistencia Movil', 'view', 'diagnostico servicio', dimensions],
      });
    }
  }

  /** Reports each answer after the first. */
  answered(service: Diagnosed, time: number): void {
    if (service !== 'cableTv') return;
    this.television(time);
    this.events.suffixed('View_Diagnostico_TV', time);
  }

  ended(service: Diagnosed, end: ProgressEnd, time: number, variant?: string): void {
    const { adviser, isShort, state, error } = end;
    if (service === 'broadband' && isShort) {
      this.events.loadTime(internetCategory(variant), time, this.events.dimensions('internet'));
      this.internet(time);
    }
    if (service === 'cableTv' && isShort) this.television(time);
    this.events.step(this.name(service), 'SPINNER', time, {
      status: adviser ? WSP_DEFAULT : state?.ticketStatus,
      error,
    });
  }

  private name(service: Diagnosed): string {
    if (service === 'cableTv') return TicketNames.NAME_TV;
    if (service === 'mobile') return TicketNames.NAME_MOBILE;
    return `${TicketNames.NAME_INTERNET} - ${this.record.getUseCaseLabel()}`;
  }

  private television(time: number): void {
    const dimensions = { ...this.events.dimensions('tv'), dimension11: '100' };
    this.events.loadTime('Analisis TV', time, dimensions);
  }

  private internet(time: number): void {
    this.events.suffixed('View_Diagnostico_Internet', time);
  }
}

const internetCategory = (variant?: string) =>
  `Asistencia Internet${variant === 'GPON' ? ' - GPON' : ''}`;
