import { Component, inject, signal } from '@angular/core';
import { FaultPages } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { ServiceKinds } from '../../assistance/fault-codes';
import { nullIfFailed } from '../../assistance/tickets/null-if-failed';
import { TicketId } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { whileInView } from '../../core/in-view';
import { toggledIn } from '../../core/toggled-in';
import { HOME_NETWORK } from '../hand-off';
import { Decoder, DecodersService, withAddress } from './decoders.service';
import { DeviceRestart } from './device-restart';
import { getRebootDecoSteps, RebootStep as Step } from './reboot-steps';
import { RestartSheetComponent } from './restart-sheet.component';

/** Restarts the decoders that the customer picks. */
@Component({
  selector: 'app-action-sheet-reboot',
  imports: [RestartSheetComponent],
  template: `
    <app-restart-sheet
      label="Reinicio de decodificadores"
      [step]="step()"
      [isLoading]="isLoading()"
      [isOff]="index() === 0 && !selected().length"
      [time]="time()"
      [unit]="(time()?.seconds ?? 0) < 60 ? 'seg.' : 'min.'"
      [isShortHeight]="isShortHeight()"
      (isShortHeightChange)="minimise($event)"
      (closed)="close()"
      (primary)="sayYes()"
      (secondary)="sayNo()"
    >
      @if (index() === 0) {
        <div class="mz-list">
          @for (decoder of decoders(); track $index) {
            <label class="mz-row">
              <img
                class="mz-icon"
                data-size="tile"
                src="assets/quorvandix/autogestion-hogar/reset-deco/action-reset-deco-uno.svg"
                alt=""
              />
              <span>
                <b>Deco {{ $index + 1 }}</b>
                <small>{{ decoder.deviceIp }}</small>
              </span>
              <input
                type="checkbox"
                [checked]="selected().includes(decoder.deviceIp)"
                (change)="onDeviceSelected(decoder)"
              />
            </label>
          }
        </div>
      }
    </app-restart-sheet>
  `,
  styles: `
    .mz-list {
      max-height: 35vh;
      overflow-y: auto;
    }

    input {
      width: 24px;
      height: 24px;
      margin: 0;
      accent-color: var(--mz-action);
    }
  `,
})
export class RebootDecodersComponent extends DeviceRestart {
  private readonly service = inject(DecodersService);
  /** Ticket that an adviser has got, and the status to write once the customer goes to the chat. */
  private solved: { id: TicketId; status: string } | null = null;

  protected readonly steps = getRebootDecoSteps;
  protected readonly views = ['reiniciar_view', 'reconectar_view'] as const;
  protected readonly decoders = signal<readonly Decoder[]>([]);
  /** Addresses of the picked decoders, in the order in which they were picked. */
  protected readonly selected = signal<readonly string[]>([]);

  constructor() {
    super();
    this.isLoading.set(true);
    this.record.mergeStorageJson('usecase', TicketUseCase.LIST_DECOS);
    const running = this.restarts.decoders.find();
    whileInView(() =>
      running ? this.follow(running) : this.service.list().subscribe((end) => this.show(end)),
    );
  }

  protected onDeviceSelected({ deviceIp }: Decoder): void {
    this.selected.update((selected) => toggledIn(selected, deviceIp));
  }

  protected minimise(isShort: boolean): void {
    this.isShortHeight.set(isShort);
    this.tell('ocultar_click');
  }

  protected close(): void {
    if (this.isLoading() && this.isRestarting) return this.isShortHeight.set(true);
    if (!this.isLoading()) this.tell('cerrar_click');
    this.closed.emit();
  }

  protected sayYes(): void {
    switch (this.index()) {
      case Step.ASK:
        return this.restart();
      case Step.DONE:
        this.tell('si_click');
        return this.closed.emit();
      default:
        this.tell('diagnostico_click');
        this.record.write('involvement', ServiceKinds.cableTv);
        this.record.write('technology', null);
        this.closed.emit();
        void this.stepTo(FaultPages.picker);
    }
  }

  protected sayNo(): void {
    switch (this.index()) {
      case Step.ASK:
        this.tell('cancelar_click');
        return this.closed.emit();
      case Step.DONE:
        this.tell('no_click');
        return this.index.set(Step.HELP);
      default:
        this.tell('wapp_click');
        if (this.solved) this.update(this.solved.id, this.solved.status);
        this.closed.emit();
        this.links.open(getUseCaseWhatsappLink(TicketUseCase.GESTION_HOGAR));
        void this.stepTo(HOME_NETWORK, true);
    }
  }

  private show(end: TicketEnd<Decoder>): void {
    if (end.end !== 'done') {
      this.closed.emit();
      return void this.failed(TicketUseCase.REFRESH, end);
    }
    const decoders = withAddress(end.state);
    this.decoders.set(decoders);
    this.selected.set(decoders.slice(0, 1).map(({ deviceIp }) => deviceIp));
    this.isLoading.set(false);
    this.tell('seleccionar_view');
  }

  private restart(): void {
    if (this.isLoading() || !this.selected().length) return;
    this.record.mergeStorageJson('usecase', TicketUseCase.REFRESH);
    this.tell('reiniciar_click');
    this.follow(this.restarts.restartDecoders(this.selected()));
  }

  protected finish(end: TicketEnd): void {
    this.restarts.decoders.forget();
    if (end.end === 'handled') return this.closed.emit();
    this.isLoading.set(false);
    if (end.end === 'done') {
      if (this.isShortHeight()) this.minimise(false);
      this.index.set(Step.DONE);
      return this.tell('confirmar_view');
    }
    this.isShortHeight.set(false);
    this.index.set(Step.HELP);
    this.tell('contactar_view');
    if (!('id' in end) || !end.id) return;
    const status = end.end === 'adviser' ? 'WA_WIFI_SOLVED' : 'WA_DEFAULT_SOLVED';
    this.solved = { id: end.id, status };
    if (end.end === 'spent') this.update(end.id, TicketStatus.WA_DEFAULT);
  }

  /** Writes a ticket's status, and does not wait for the answer. */
  private update(id: TicketId, status: string): void {
    this.tickets.actualizarTicketAverias(id, status).pipe(nullIfFailed()).subscribe();
  }

  /** Reports an event, named after the step that shows. */
  protected override tell(event: string): void {
    super.tell(`router_y_decos_p${this.index() + 1}_${event}`);
  }
}
