import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { takeUntil } from 'rxjs';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { pageLeft } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ConfirmationSheetComponent } from '../confirmation-sheet.component';
import { getHideShowNetworkSheets } from './visibility-texts';
import { WifiNetworksService } from './wifi-networks.service';

/**
 * Hides a network, or shows it again. It closes with true when the modem has done it, null when the customer has gone
 * on to an adviser, "left" when the customer did not wait, and "unanswered" when the modem may have done it.
 */
@Component({
  selector: 'app-option-hidde-show-wifi',
  imports: [ConfirmationSheetComponent],
  template: `
    <app-confirmation-sheet
      [img]="sheet().img"
      [subTitle]="sheet().subTitle"
      [buttonPrimary]="sheet().buttonPrimary"
      [iconButtonPrimary]="sheet().iconButtonPrimary"
      [buttonSecondary]="sheet().buttonSecondary"
      [iconButtonSecon]="sheet().iconButtonSecon"
      [hasButtonClose]="!hasFailed()"
      [isLoading]="isLoading()"
      waitingText="Estamos procesando tus datos, un momento por favor."
      (agreed)="change()"
      (declined)="hasFailed() ? toAdviser() : close('cancelar')"
      (closed)="close('cerrar')"
    >
      {{ sheet().title }}
    </app-confirmation-sheet>
  `,
})
export class OptionHiddeShowWifiComponent implements OnInit {
  readonly isVisibled = input(false);
  readonly bandFrecuency = input('');

  private readonly networks = inject(WifiNetworksService);
  private readonly modals = inject(ModalController);
  private readonly links = inject(LinkOpenerService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly left = pageLeft();

  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly sheet = computed(() => {
    const { show, hide, failed } = getHideShowNetworkSheets;
    return this.hasFailed() ? failed : this.isVisibled() ? hide : show;
  });

  constructor() {
    // back does nothing in the last step, whose only way out leads to the adviser
    onBackKey(() => this.hasFailed() || this.close('cerrar'), { inSheet: true });
  }

  ngOnInit(): void {
    this.tell('');
  }

  protected change(): void {
    if (this.isLoading()) return;
    this.isLoading.set(true);
    this.tell('_si_click');
    this.networks
      .toggle(this.bandFrecuency(), this.isVisibled())
      .pipe(takeUntil(this.left))
      .subscribe(({ end }) => {
        if (end === 'done') return void this.modals.dismiss(true);
        if (end === 'handled') return void this.modals.dismiss();
        if (end === 'unanswered') return void this.modals.dismiss(end);
        this.isLoading.set(false);
        this.hasFailed.set(true);
      });
  }

  /** Closes the sheet. A change that was sent goes on, so the page below may be out of date. */
  protected close(how: 'cancelar' | 'cerrar'): void {
    this.tell(`_${how}_click`);
    void this.modals.dismiss(this.isLoading() ? 'left' : false);
  }

  protected toAdviser(): void {
    this.tagFirebase.setFirebaseAnalytics('redes_ir_whatsapp_click');
    this.links.open(getUseCaseWhatsappLink(TicketUseCase.GESTION_HOGAR));
    void this.modals.dismiss(null);
  }

  private tell(event: string): void {
    const name = this.isVisibled() ? 'ocultar' : 'mostrar';
    this.tagFirebase.setFirebaseAnalytics(`${name}_red_popup${event}`);
  }
}
