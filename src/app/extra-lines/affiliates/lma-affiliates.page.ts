import { Component, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { EMPTY, forkJoin, Observable, switchMap, timer } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { whileInView } from '../../core/in-view';
import { toTitleCase } from '../../core/texts';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { FlowRecord } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { LmaFrameComponent } from '../lma-frame.component';
import { LmaAffiliate, LmaAffiliates, LmaInvitation } from '../lma-records';
import { iconFile } from '../offer-texts';
import { Notice, Outcome, ResultOutcome } from '../outcomes';
import { Waiting } from '../waiting';
import { invitationNote } from './invitation-note';

const TOASTS: Partial<Record<Notice, string>> = {
  resend: 'Tu invitación fue reenviada con éxito.',
  desinroll: 'Desafiliación exitosa.',
};
/** Notices that show in place of a list that cannot be loaded. */
const DONE: Partial<Record<Notice, string>> = { ...TOASTS, cancel: 'Eliminamos la invitación.' };
const LOADING = 'Estamos cargando tu información';

/** Lists the lines that have joined, and the invitations, with the actions for each. */
@Component({
  selector: 'app-lma-affiliates',
  imports: [CellphonePipe, IonButton, IonFooter, LmaFrameComponent],
  templateUrl: './lma-affiliates.page.html',
  styleUrl: './lma-affiliates.page.scss',
  host: { class: 'ion-page' },
})
export class LmaAffiliatesComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly injector = inject(Injector);
  private readonly footer = viewChild(IonFooter, { read: ElementRef });
  /** Notice that the list shows this time. */
  private notice: Notice | null = null;

  protected readonly icon = iconFile;
  protected readonly capitalize = toTitleCase;
  protected readonly wait = new Waiting();
  /** True when any line has joined, even one that the list leaves out because the holder cannot withdraw it. */
  protected readonly hasAffiliates = signal(false);
  protected readonly joinedPhone = signal<readonly LmaAffiliate[]>([]);
  protected readonly processPhone = signal<
    readonly (LmaInvitation & ReturnType<typeof invitationNote>)[]
  >([]);
  protected readonly leftover = signal<number | string>('');
  /** Line or invitation whose options show. */
  protected readonly open = signal<LmaAffiliate | LmaInvitation | null>(null);
  /** True when an order got no answer: this list shows whether it was taken. */
  protected readonly isUnsure = signal(false);
  /** Notice of what the holder has just done, in place of a list that cannot be read. */
  protected readonly done = signal('');

  constructor() {
    onBackKey(() => void this.flow.backTo('home'));
    whileInView(() => {
      this.flow.tellView('Afiliados', this.flow.way());
      this.open.set(null);
      this.notice = null;
      // the notice shows above the footer: it waits for the footer, and until the page has slid in
      return forkJoin([this.getListConsulta(), timer(800)])
        .pipe(switchMap(() => this.showNotice()))
        .subscribe();
    });
  }

  protected toggle(entry: LmaAffiliate | LmaInvitation): void {
    this.open.update((open) => (open === entry ? null : entry));
  }

  protected invitationIcon({ state }: LmaInvitation): string {
    return Number(state) === 1 ? 'cell_line_gray_opac_icon' : 'cell_line_gray_icon';
  }

  protected disenroll({ phone = '', name = '' }: LmaAffiliate): void {
    this.record.keep({ asked: { phone, name } });
    this.ask('Desafiliar', 'ask_df');
  }

  protected reInvite(invitation: LmaInvitation): void {
    const { name = '', phone = '', numDocumentInv = '', typeDocumentInv = '' } = invitation;
    this.record.keep({
      asked: { phone, name, documentNumber: numDocumentInv, documentType: typeDocumentInv },
    });
    this.ask('Reenviar', 'ask_rn');
  }

  protected cancelInvite({ phone = '', token = '' }: LmaInvitation): void {
    this.record.keep({ asked: { phone, token } });
    this.ask('Eliminar', 'ask_eln');
  }

  protected join(): void {
    this.tell('Botón-Afiliar');
    this.wait
      .during(this.flow.checkHolder(), ({ outcome }) => this.flow.open(outcome), LOADING)
      .subscribe();
  }

  private getListConsulta(): Observable<unknown> {
    return this.wait.during(
      this.flow.lists(),
      ({ outcome, body }) =>
        outcome === 'next' ? this.showLists(body?.response) : this.showWithoutList(outcome),
      LOADING,
    );
  }

  /**
   * Shows the notice of the last order when the list cannot be loaded. An error page would say "try again", although
   * the order was taken, or may have been.
   */
  private showWithoutList(failure: Outcome | undefined): Promise<void> | undefined {
    if (!failure) return undefined; // an error page shows already, and the list is loaded again after it
    const notice = this.flow.takeNotice();
    if (notice === 'unanswered') return this.flow.open('unknown', { replaceUrl: true });
    const done = notice && DONE[notice];
    if (!done) return this.flow.open(failure);
    this.isUnsure.set(false);
    this.leftover.set('');
    this.done.set(done);
    return undefined;
  }

  private showLists(lists: LmaAffiliates = {}): void {
    const { pendientes = [], afiliados = [], qtyAvailableLMA = '' } = lists;
    this.processPhone.set(
      pendientes.map((invitation) => ({ ...invitation, ...invitationNote(invitation) })),
    );
    this.hasAffiliates.set(afiliados.length > 0);
    this.joinedPhone.set(afiliados.filter(({ disenroll }) => disenroll));
    this.leftover.set(qtyAvailableLMA);
    this.done.set('');
    this.notice = this.flow.takeNotice();
    this.isUnsure.set(this.notice === 'unanswered');
  }

  private showNotice(): Observable<never> {
    const message = this.notice && TOASTS[this.notice];
    if (!message) return EMPTY;
    return new Observable(() => {
      const toast = this.showToast(message);
      // closes with the page, because it would cover the buttons of the next page
      return () => void toast.then((opened) => opened.dismiss());
    });
  }

  private async showToast(message: string): Promise<HTMLIonToastElement> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    const footer = this.footer()?.nativeElement as HTMLElement | undefined;
    const positionAnchor = footer?.isConnected ? footer : undefined; // a tap may have taken the footer away
    const toast = await this.injector
      .get(ToastController)
      .create({ message, duration: 3500, cssClass: 'toastLma', positionAnchor });
    await toast.present();
    return toast;
  }

  private ask(label: string, question: ResultOutcome): void {
    this.tell(label);
    void this.flow.open(question);
  }

  private tell(label: string): void {
    void this.flow.tell('Consultas LMA', 'click', label, this.flow.way());
  }
}
