import { Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, timer } from 'rxjs';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { NetworkStatus } from '../../platform/network';
import { HeaderComponent } from '../../shared/header/header.component';
import { frameMessages } from '../../shared/iframe/frame-messages';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { SafePipe } from '../../shared/pipes/safe.pipe';
import { SchedulePaymentService } from './schedule-payment.service';

/** Milliseconds after which loading counts as failed, even on a bad network: a frame reports no errors. */
const PATIENCE = 30_000;

/** Shows the operator's page where customers set up automatic payment of their bills. */
@Component({
  selector: 'app-schedule-payment-iframe',
  imports: [HeaderComponent, SafePipe, SpinnerComponent],
  template: `
    <app-header title="Pago Programado" />
    @if (!isLoaded()) {
      <app-spinner />
    }
    @if (address(); as address) {
      <iframe
        #frame
        title="Pago Programado"
        [src]="address | safe"
        (load)="onFrameLoad(frame)"
        allowfullscreen
      ></iframe>
    }
  `,
  styles: `
    :host {
      background: var(--mz-surface);
    }

    iframe,
    app-spinner {
      flex: 1;
    }

    iframe {
      z-index: 101; /* the spinner shines through until there is something to see */
      width: 100%;
      border: 0;
    }
  `,
  host: { class: 'ion-page' },
})
export class SchedulePaymentIframePage {
  private readonly router = inject(Router);
  private readonly network = inject(NetworkStatus);
  private readonly goHome = goHome();
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  protected readonly address = toSignal(inject(SchedulePaymentService).generateTokenResponse$);
  protected readonly isLoaded = signal(false);

  constructor() {
    const isDone = (message: unknown) => !!(message as { back?: unknown } | null)?.back;
    whileInView(() => {
      if (!this.address()) void this.goHome(); // the page was opened by its address, without a schedule
      return timer(PATIENCE)
        .pipe(filter(() => !this.isLoaded()))
        .subscribe(() => this.fail());
    });
    // leads home after success and failure alike: the web page has shown the result
    whileInView(() =>
      frameMessages(this.frame)
        .pipe(filter(isDone))
        .subscribe(() => void this.goHome()),
    );
  }

  protected onFrameLoad(frame: HTMLIFrameElement): void {
    if (frame.contentDocument?.URL === 'about:blank') return;
    // without a network the frame holds the browser's own error
    if (this.network.connected) this.isLoaded.set(true);
    else this.fail();
  }

  private fail(): void {
    void this.router.navigateByUrl('/receipt-mobile/error', { replaceUrl: true });
  }
}
