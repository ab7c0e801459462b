import { afterNextRender, inject, Signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { noteReason } from '../../../auth/biometry/check-notes';
import { scanGate } from '../../../auth/scan-gate';
import { StorageService } from '../../../core/storage/storage.service';
import { streamingQuestions } from '../questions';
import { StreamingAnalytics, StreamingEvent } from '../streaming-analytics.service';
import { StreamingOffer } from '../streaming-offer';
import { StreamingService } from '../streaming.service';

interface FirstStep {
  offer: Signal<StreamingOffer>;
  /** True when the customer comes back from the identity check. */
  isChecked: Signal<boolean>;
  /** For the reports: true when the line has the service, but no account for it. */
  isDitto: boolean;
  goOn: () => void;
}

/** Reports, questions and face scan, which both first screens of the flow need. */
export function firstStep({ offer, isChecked, isDitto, goOn }: FirstStep) {
  const nav = inject(NavController);
  const storage = inject(StorageService);
  const streamingService = inject(StreamingService);
  const analytics = inject(StreamingAnalytics);
  const gate = scanGate('zunfo');
  const openQuestions = streamingQuestions();

  const log = (event: string, more?: object) => analytics.log(event, offer(), { ...more, isDitto });
  const tell = (...gtm: StreamingEvent) => analytics.tell(gtm, offer());
  const report = (event: string, ...gtm: StreamingEvent) => {
    log(event);
    tell(...gtm);
  };

  const scan = (title: string) => {
    noteReason(storage, title);
    streamingService.awaitsCheck = offer();
    void nav.navigateForward('/intranet/biometry/zunfo/zunfo_info', { replaceUrl: true });
  };

  afterNextRender(() => {
    report('view_p2_zelkoranapp', 'pageview', 'view', 'p2_zelkoranapp');
    if (isChecked()) goOn(); // the customer tapped before the check, and need not tap again
  });

  return {
    gate,
    log,
    tell,
    report,
    /** Opens the questions; missing for mobile lines, which have none. */
    openQuestions:
      openQuestions &&
      (() => {
        report('click_zelkoran_app_preguntas', 'zelkoran app', 'click', 'preguntas frecuentes p2');
        openQuestions(offer());
      }),
    updateApp: () => {
      report('click_registro_actualizar_app', 'zelkoran app', 'click', 'actualizar app');
      gate.openAppStore();
    },
    /** Goes on, after a face scan where one is needed. */
    prove: (title: string) =>
      gate.needsScan().subscribe((needsScan) => (needsScan ? scan(title) : goOn())),
  };
}
