import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Subscription, takeUntil } from 'rxjs';
import { stepTo } from '../../assistance/addresses';
import { backTo } from '../../assistance/back-to';
import { FaultMessages } from '../../assistance/fault-card/fault-texts';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { focusSteps } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { DoneNoticeComponent } from '../done-notice.component';
import { failedRun, HOME_NETWORK } from '../hand-off';
import { ModemWaitComponent } from '../modem-wait.component';
import { FIRM, FIRM_SHEET, oneSheet } from '../one-sheet';
import { ActionSheetRuleDeleteComponent } from './action-sheet-rule-delete.component';
import { AniadirRuleModalComponent } from './aniadir-rule-modal.component';
import { isEnabled, PortForwardingRule, portsOf } from './port-rule';
import { RuleChange, RuleModalEnd } from './port-rule-run';
import { PortRulesService } from './port-rules.service';

const DONE: Readonly<Record<RuleChange, string>> = {
  ADD: 'agregada',
  MODIFY: 'modificada',
  DELETE: 'eliminada',
};

/** Lists the port rules on the home's modem. */
@Component({
  selector: 'app-nateo-puertos-inicio',
  imports: [DoneNoticeComponent, HeaderComponent, IonContent, ModemWaitComponent, RowComponent],
  templateUrl: './nateo-puertos-inicio.page.html',
  styleUrl: './nateo-puertos-inicio.page.scss',
  host: { class: 'ion-page' },
})
export class NateoPuertosInicioPage {
  private readonly service = inject(PortRulesService);
  private readonly record = inject(FaultRecordService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly stepTo = stepTo();
  private readonly failed = failedRun();
  private readonly open = oneSheet();
  private readonly product = inject(ProductService).selectedProduct;
  private readonly left = pageLeft();
  private run = Subscription.EMPTY;

  protected readonly back = backTo(`${HOME_NETWORK}/router-decos`);
  protected readonly isLoading = signal(true);
  /** Rules on the modem; null where they could not be read. */
  protected readonly rules = signal<readonly PortForwardingRule[] | null>(null);
  protected readonly unread = FaultMessages.BAD_REQ_GESTION_NATEO;
  protected readonly toast = signal('');
  protected readonly isEnabled = isEnabled;
  protected readonly ports = (rule: PortForwardingRule) => portsOf(rule, this.tech);

  constructor() {
    focusSteps(this.isLoading);
    whileInView(() => {
      this.tagFirebase.setFirebaseAnalytics('nateo_p2_view');
      this.read();
    });
  }

  protected add(): void {
    this.tagFirebase.setFirebaseAnalytics('nateo_p2_agregar_click');
    void this.openForm(null);
  }

  protected modify(rule: PortForwardingRule): void {
    this.tagFirebase.setFirebaseAnalytics('nateo_p2_modificar_click');
    void this.openForm(rule);
  }

  protected async delete(item: PortForwardingRule): Promise<void> {
    this.tagFirebase.setFirebaseAnalytics('nateo_p2_borrar_click');
    const end = await this.open<RuleModalEnd>(
      'Eliminar regla',
      ActionSheetRuleDeleteComponent,
      { item, tech: this.tech },
      FIRM_SHEET,
    );
    if (typeof end === 'object') this.tagFirebase.setFirebaseAnalytics('nateo_msj_eliminada');
    await this.followChange(end);
  }

  private get tech(): string | undefined {
    return this.product.current?.internetTechnology;
  }

  private async openForm(item: PortForwardingRule | null): Promise<void> {
    const end = await this.open<RuleModalEnd>(
      item ? 'Modificar regla' : 'Agregar regla de nateo',
      AniadirRuleModalComponent,
      { item, tech: this.tech, lista: item ? [] : (this.rules() ?? []) },
      FIRM,
    );
    await this.followChange(end);
  }

  /**
   * Tells the customer how a change has ended. When the customer did not wait for the end, this page closes, too: its
   * list may be out of date.
   */
  private async followChange(end: RuleModalEnd): Promise<void> {
    if (!end) return this.toast.set(''); // an earlier notice would seem to be about this change
    if (end === 'left') return void (await this.stepTo(this.back, true));
    if (end === 'unanswered')
      return void (await this.failed(TicketUseCase.NATEO, { end, error: null }));
    this.toast.set(`La ${end.name || 'regla'} ha sido ${DONE[end.action]}`);
    this.read();
  }

  private read(): void {
    this.isLoading.set(true);
    this.rules.set(null);
    this.record.mergeStorageJson('usecase', TicketUseCase.NATEO);
    this.run.unsubscribe();
    this.run = this.service
      .read()
      .pipe(takeUntil(this.left))
      .subscribe((end) => this.finish(end));
  }

  private finish(end: TicketEnd<PortForwardingRule>): void {
    if (end.end === 'done') {
      this.isLoading.set(false);
      return this.rules.set(end.state.devices ?? []);
    }
    void this.failed(TicketUseCase.NATEO, end, (isAdviser) => this.isLoading.set(isAdviser));
  }
}
