import { inject, Injectable } from '@angular/core';
import { FaultStopperReasons as W } from '../fault-codes';
import { FaultEvent, FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { TicketUseCase } from '../tickets/use-cases';
import { Verdict } from './verdict';
import { verdictEvent, VerdictStep } from './verdict-events';

/** Kinds of verdict whose main button has no event of its own: only the next step is reported. */
const UNREPORTED: readonly string[] = [
  W.validacion,
  W.apc,
  W.robo,
  W.reconexion,
  W.pendiente,
  W.masiva,
];

const CATEGORIES: Readonly<Record<string, string>> = {
  cableTv: 'Asistencia TV',
  mobile: 'Asistencia Móvil',
};

const CHAT: Readonly<Record<string, FaultEvent>> = {
  broadband: ['AT-Chat con un tecnico', 'View_popup_internet'],
  cableTv: ['AT-Chat con un tecnico', 'View_popup_TV', 'view_iptv_analisis_popup'],
  mobile: ['chatea con asesor', 'tutorial_movil_stopper_derivacion_asesor_click_chatea'],
};

/** Reports a verdict to analytics. */
@Injectable({ providedIn: 'root' })
export class VerdictEventsService {
  private readonly events = inject(FaultEventsService);
  private readonly record = inject(FaultRecordService);

  private get service(): string {
    return this.record.read('involvement') ?? '';
  }

  private get category(): string {
    return CATEGORIES[this.service] ?? this.events.internetCategory();
  }

  tell(step: VerdictStep, { WINDOW, WINDOW2 }: Verdict): void {
    const isMassive = WINDOW2 === W.averia_ind_mas;
    this.events.send(
      this.category,
      step === 'view' ? 'view' : 'click',
      verdictEvent(step, WINDOW, this.service, isMassive),
      this.events.dimensions('verdict'),
      {
        isSuffixed: this.service === 'broadband',
        useCase: this.record.isIptvFault ? TicketUseCase.CABLEIPTV : undefined,
      },
    );
  }

  tellAction(verdict: Verdict): void {
    if (!UNREPORTED.includes(verdict.WINDOW)) this.tell('action', verdict);
  }

  /** Reports that the card above the verdict opens. */
  tellChat(): void {
    const isMobile = this.service === 'mobile';
    this.events.send(
      isMobile ? 'Asistencia Movil' : this.category,
      'click',
      CHAT[this.service],
      this.events.dimensions('verdict'),
      { isSuffixed: !isMobile, useCase: this.service === 'cableTv' ? undefined : null },
    );
  }

  tellContinued(): void {
    this.events.suffixed('popup_continuar_click');
  }
}
