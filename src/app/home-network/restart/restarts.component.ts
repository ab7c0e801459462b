import { Component, inject, signal, viewChild } from '@angular/core';
import { stepTo } from '../../assistance/addresses';
import { whileInView } from '../../core/in-view';
import { HOME_NETWORK } from '../hand-off';
import { FactoryResetService } from './factory-reset.service';
import { RebootDecodersComponent } from './reboot-decoders.component';
import { RebootModemComponent } from './reboot-modem.component';
import { RestartableDevice, RestartsService } from './restarts.service';

const DEVICES: readonly RestartableDevice[] = ['modem', 'decoders'];

/** Where a page's devices restart: their sheets, and the strips of those that were minimised. */
@Component({
  selector: 'app-restarts',
  imports: [RebootDecodersComponent, RebootModemComponent],
  template: `
    @if (running().includes('modem')) {
      <app-autogestion-detail
        [isShortHeight]="!asked().includes('modem')"
        (closed)="end('modem')"
      />
    }
    @if (running().includes('decoders')) {
      <app-action-sheet-reboot
        [isShortHeight]="!asked().includes('decoders')"
        (closed)="end('decoders')"
      />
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
  private readonly resets = inject(FactoryResetService);
  private readonly stepTo = stepTo();
  private readonly modem = viewChild(RebootModemComponent);
  private readonly decoders = viewChild(RebootDecodersComponent);
  protected readonly running = signal<readonly RestartableDevice[]>([]);
  /** Their sheets open; one that is only found again begins as a strip. */
  protected readonly asked = signal<readonly RestartableDevice[]>([]);

  constructor() {
    const restarts = inject(RestartsService);
    whileInView(() => {
      // a link may have asked for one already
      const isHere = (device: RestartableDevice) =>
        this.running().includes(device) || restarts.find(device);
      this.running.set(DEVICES.filter(isHere));
      return {
        unsubscribe: () => {
          this.running.set([]);
          this.asked.set([]);
        },
      };
    });
  }

  /** Asks first. What restarts already shows again; a modem that is being reset cannot restart. */
  restart(device: RestartableDevice): void {
    if (device === 'modem' && !this.running().includes(device) && this.resets.find())
      return void this.stepTo(`${HOME_NETWORK}/reset-factory`);
    this.asked.update((all) => [...all, device]);
    if (this.running().includes(device)) this[device]()?.isShortHeight.set(false);
    else this.running.update((all) => [...all, device]);
  }

  protected end(device: RestartableDevice): void {
    const others = (all: readonly RestartableDevice[]) => all.filter((one) => one !== device);
    this.running.update(others);
    this.asked.update(others);
  }
}
