import { Component, computed, ElementRef, inject, input, OnInit, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { inLima, parseLocal } from '../../../core/dates';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { knownCode } from '../../../core/known-code';
import { toTitleCase } from '../../../core/texts';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { Files } from '../../../platform/files';
import { pictureOf } from '../../../platform/picture-of';
import { Fact, FactsComponent } from '../../../shared/facts/facts.component';
import { HeaderComponent } from '../../../shared/header/header.component';
import { CellphonePipe } from '../../../shared/pipes/cellphone.pipe';
import { inSoles } from '../../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../../shared/result/result.component';
import { visitPlace } from '../../address/address-text';
import { getShortName } from '../../parts/plan-descriptions';
import { hourText } from '../../visit/visit-days';
import { getappoitmentTag } from '../campaign-dimensions';
import { CampaignEventNames } from '../campaign-events';
import { CampaignFilter, campaignFilter } from '../campaigns';
import { HogarService } from '../hogar.service';
import { giftOf, planPrice } from '../offer-texts';
import { PlanStepEvents } from '../plan-step-events.service';

/** Titles for a visit that has a date. */
const WITH_DATE: Readonly<Partial<Record<CampaignFilter, string>>> = {
  fibra: '¡Instalación de fibra agendada!',
  completaTV: '¡Instalación de TV agendada!',
  internet: '¡Instalación de Internet agendada!',
};

/** Confirms an ordered plan, with its code, its price, and the time of the technician's visit. */
@Component({
  selector: 'app-confirmacion-migrav2',
  imports: [CellphonePipe, FactsComponent, HeaderComponent, IonButton, ResultComponent],
  templateUrl: './confirmation.page.html',
  styleUrl: './confirmation.page.scss',
  host: { class: 'ion-page' },
})
export class HomePlanConfirmationPage implements OnInit {
  /** Route parameter: the campaign. */
  readonly filter = input('');

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly hogarService = inject(HogarService);
  private readonly events = inject(PlanStepEvents);
  private readonly files = inject(Files);
  private readonly summary = viewChild<ElementRef<HTMLElement>>('summary');
  protected readonly goHome = goHome();
  protected readonly home = `/${MainRoutes.home}`;

  /** Ordered offer. The service forgets it when the customer leaves the page, and its stored copy may be old. */
  protected readonly offer = this.chosenOffers.selectedOfferUpselling.value;
  private readonly campaign = computed(() => campaignFilter(this.filter()));
  protected readonly visit = this.offer?.appoitmentData;
  private readonly slot = this.visit?.withAppoitment ? this.visit : null;
  protected readonly title = computed(() => {
    if (this.campaign() === 'internetSpeed') return '¡Solicitud exitosa!';
    return (this.slot && WITH_DATE[this.campaign()]) || 'Solicitud enviada';
  });

  private readonly day =
    this.slot &&
    parseLocal(this.slot.date)
      .toLocaleDateString('es', { weekday: 'long', day: '2-digit', month: 'long' })
      .replace(',', '');
  private readonly range = this.scheduleRange();
  protected readonly installation: readonly Fact[] = [
    ['Fecha de instalación:', this.day ?? 'Por agendar'],
    ['Rango horario:', this.range],
    ['Dirección:', toTitleCase(visitPlace(this.offer?.siteAddress?.[0]?.sites.address ?? {}))],
  ];
  private readonly requestedAt = requestTime(inLima());
  protected readonly plan = computed((): Fact[] => {
    const offer = this.offer!;
    const isFibreMove = this.campaign() === 'fibra';
    const isChange = this.campaign() === 'upselling';
    const gift = giftOf(offer);
    const { regular, discount, now, time } = planPrice(offer);
    const oldPrice = discount ? inSoles(regular) : '';
    return [
      ['Código de atención:', knownCode(offer.uniqueCode)],
      ['Fecha de solicitud:', this.requestedAt],
      isFibreMove
        ? ['Mismo plan:', getShortName(offer.line?.productID)]
        : ['Nuevo plan:', offer.productShortName],
      ['Bono:', isFibreMove ? 'Bono 1000Mbps x 2 meses' : gift && `${gift.amount} x ${gift.time}`],
      ['Descuento:', isChange && discount && `${inSoles(discount)} ${time}`],
      ['Precio promocional:', discount && `${inSoles(now)} ${time}`],
      [isChange ? 'Cargo regular:' : 'Precio regular:', oldPrice && 'al mes', oldPrice],
      ['Cargo fijo:', !discount && regular && inSoles(regular)],
      ['Costo de instalación:', !!this.visit && 'S/0.00'],
    ];
  });
  protected readonly subTitle = !this.offer?.moreDetails?.needsScheduling
    ? 'Te llegara un correo dentro de las 48 hrs confirmando tu pedido.'
    : this.slot
      ? 'Te llamaremos para confirmar los detalles de tu pedido.'
      : 'Nos comunicaremos contigo para agendar la instalación.';

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => {
      if (!this.offer?.uniqueCode) void this.goHome();
      return { unsubscribe: () => this.chosenOffers.clear() };
    });
  }

  ngOnInit(): void {
    const { offer } = this;
    const filter = this.campaign();
    if (!offer?.uniqueCode) return;
    this.hogarService.setAdjustTag(filter, 'confirmation', 'view');
    const { pageview: name, hasComparison } = CampaignEventNames[filter].confirmation;
    const detail = { instalationDate: this.day ?? undefined, scheduleRange: this.range };
    this.events.report(filter, offer, {
      name,
      hasComparison,
      tag: ['pageview', 'view', 'paso 3 migra confirmacion'],
      extras: { codigo_pedido: offer.uniqueCode, ...getappoitmentTag(offer, detail) },
      dimensions: { dimension16: offer.uniqueCode },
    });
  }

  protected async share(): Promise<void> {
    await this.withPicture((url) => this.files.share({ url }));
  }

  protected async download(): Promise<void> {
    await this.withPicture(async (picture) => {
      const uri = await this.files.save(this.offer?.uniqueCode ?? '', picture, 'image/jpeg');
      if (uri) await this.files.open(uri);
    });
  }

  /** Makes a picture of the summary, to share or save it. Ignores errors: closing the share sheet counts as one. */
  private async withPicture(use: (url: string) => Promise<void>): Promise<void> {
    const element = this.summary()?.nativeElement;
    if (element)
      await pictureOf(element)
        .then(use, () => undefined)
        .catch(() => undefined);
  }

  private scheduleRange(): string {
    const legend = (this.slot?.calendarLeyend ?? []) as {
      id: string;
      start?: string;
      end?: string;
    }[];
    const { start, end } = legend.find(({ id }) => id === this.slot?.turn.turno) ?? {};
    return start && end ? `De ${hourText(start, 2)} a ${hourText(end, 2)}` : '';
  }
}

/** Time of the request: "05/03/2026 - 07:08AM". */
function requestTime(date: Date): string {
  const two = (part: number) => String(part).padStart(2, '0');
  const day = [two(date.getDate()), two(date.getMonth() + 1), date.getFullYear()].join('/');
  const hours = date.getHours();
  return `${day} - ${two(hours % 12 || 12)}:${two(date.getMinutes())}${hours < 12 ? 'AM' : 'PM'}`;
}
