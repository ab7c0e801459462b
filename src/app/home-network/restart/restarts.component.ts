import { Component, inject, signal, viewChild } from '@angular/core';
import { stepTo } from '../../assistance/addresses';
import { whileInView } from '../../core/in-view';
import { HOME_NETWORK } from '../hand-off';
import { FactoryResetService } from './factory-reset.service';
import { RebootDecodersComponent } from './reboot-decoders.component';
import { RebootModemComponent } from './reboot-modem.component';
import { RestartableDevice, RestartsService } from './restarts.service';

const DEVICES: readonly RestartableDevice[] = ['modem', 'decoders'];

/** Restarts of a page's devices: their sheets, and the strips of those that were minimised. */
@Component({
  selector: 'app-restarts',
  imports: [RebootDecodersComponent, RebootModemComponent],
  template: `
    @if (shown().modem; as how) {
      <app-autogestion-detail [isShortHeight]="how === 'strip'" (closed)="end('modem')" />
    }
    @if (shown().decoders; as how) {
      <app-action-sheet-reboot [isShortHeight]="how === 'strip'" (closed)="end('decoders')" />
    }
  `,
  styles: `
    :host {
      position: sticky;
      bottom: var(--mz-3);
      display: grid;
      gap: var(--mz-2);

      &:empty {
        display: none;
      }
    }
  `,
})
export class RestartsComponent {
  private readonly resets = inject(FactoryResetService).resets;
  private readonly stepTo = stepTo();
  private readonly modem = viewChild(RebootModemComponent);
  private readonly decoders = viewChild(RebootDecodersComponent);
  /**
   * Devices whose restart shows: as a sheet when the customer has asked for it, as a strip when the page has found a
   * restart that already runs.
   */
  protected readonly shown = signal<Partial<Record<RestartableDevice, 'sheet' | 'strip'>>>({});

  constructor() {
    const restarts = inject(RestartsService);
    whileInView(() => {
      const found = DEVICES.filter((device) => restarts[device].find());
      const strips = Object.fromEntries(found.map((device) => [device, 'strip']));
      this.shown.update((asked) => ({ ...strips, ...asked })); // a link may have asked for a sheet already
      return { unsubscribe: () => this.shown.set({}) };
    });
  }

  /**
   * Opens the sheet, which asks before it restarts the device. A restart that already runs shows again. A modem that is
   * being reset cannot restart: the page of the reset opens.
   */
  restart(device: RestartableDevice): void {
    const isShown = !!this.shown()[device];
    if (device === 'modem' && !isShown && this.resets.isRunning())
      return void this.stepTo(`${HOME_NETWORK}/reset-factory`);
    if (isShown) this[device]()?.isShortHeight.set(false);
    this.shown.update((all) => ({ ...all, [device]: 'sheet' }));
  }

  protected end(device: RestartableDevice): void {
    this.shown.update((all) => ({ ...all, [device]: undefined }));
  }
}
