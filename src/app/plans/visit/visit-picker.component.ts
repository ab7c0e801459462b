import { Component, computed, inject, input, OnInit, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { defer, Unsubscribable } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { inLima, parseLocal } from '../../core/dates';
import { focusSteps } from '../../core/focus-steps';
import { whileInView } from '../../core/in-view';
import { SelectedProduct } from '../../core/products/product-records';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { closedVisitDays } from '../../core/start-up/noted-settings';
import { StorageService } from '../../core/storage/storage.service';
import { AppointmentData, SelectedOffer } from '../../orders/catalogue/selected-offer';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { CampaignFilter, CampaignLabels } from '../home/campaigns';
import { getMigrationDimensions } from '../home/migration-dimensions';
import { PlanRequestsService } from '../plan-requests.service';
import { Turn, turnText, VisitDay, visitMonths, VisitSlot } from './visit-days';
import { visitQuery } from './visit-query';

interface SlotsReply {
  /** Hours of each turn. */
  timeSlots?: VisitSlot[];
  /** Teams with their free times; the first one counts. */
  workforceTeams?: { timeSlots?: VisitSlot[] }[];
}

/** Pattern of a mobile number. */
export const MOBILE_NUMBER = /^9\d{8}$/;

const WEEKDAYS = ['Lun', 'Mar', 'Mié', 'Jue', 'Vie', 'Sáb', 'Dom'];

/** Lets the customer choose a free day and turn for the technician, or leave a number for a call. */
@Component({
  selector: 'app-calendar-migra',
  imports: [IonButton, PhoneFieldComponent, ReactiveFormsModule],
  templateUrl: './visit-picker.component.html',
  styleUrl: './visit-picker.component.scss',
})
export class VisitPickerComponent implements OnInit {
  readonly results = input.required<PreSaleResults>();
  readonly selectedOffer = input.required<SelectedOffer>();
  readonly selectedProduct = input.required<SelectedProduct>();
  readonly filterParam = input.required<CampaignFilter>();
  /** Phone number to begin with, from the summary. */
  readonly phoneNumber = input('');
  readonly stepperEvent = output<AppointmentData>();
  /** Emits when the free times cannot be loaded. */
  readonly failed = output();

  private readonly requests = inject(PlanRequestsService);
  private readonly storage = inject(StorageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();

  private readonly now = inLima();
  private readonly slots = signal<VisitSlot[]>([]);
  private readonly legend = signal<VisitSlot[]>([]);
  /** Reason for a call: no date is free ("INDISPO"), or none suits ("AGENDAR"). */
  protected readonly motive = signal<'INDISPO' | 'AGENDAR' | null>(null);
  protected readonly isLoaded = signal(false);
  protected readonly day = signal<VisitDay | null>(null);
  protected readonly turn = signal<Turn | null>(null);

  protected readonly weekdays = WEEKDAYS;
  protected readonly months = computed(() =>
    visitMonths(this.slots(), closedVisitDays(this.storage), this.now),
  );
  protected readonly turns = computed(() =>
    (this.day()?.turns ?? []).map((turn) => ({ turn, text: turnText(turn, this.legend()) })),
  );

  protected readonly cellPhone = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(MOBILE_NUMBER)],
  });
  private readonly phoneStatus = toSignal(this.cellPhone.statusChanges);
  protected readonly canCall = computed(() => this.phoneStatus() === 'VALID');

  constructor() {
    focusSteps(computed(() => this.motive() ?? this.isLoaded()));
    whileInView(() => (this.isLoaded() ? undefined : this.load()));
  }

  ngOnInit(): void {
    this.cellPhone.setValue(this.phoneNumber());
  }

  /** Day in full for screen readers: "miércoles, 3 de junio". */
  protected dayName({ date }: VisitDay): string {
    return parseLocal(date).toLocaleDateString('es', {
      weekday: 'long',
      day: 'numeric',
      month: 'long',
    });
  }

  protected chooseDay(day: VisitDay): void {
    this.day.set(day);
    this.turn.set(null);
  }

  protected chooseTurn(turn: Turn): void {
    this.turn.set(turn);
    this.report(`agendamiento_turno_${turn.toLowerCase()}_click`);
  }

  protected askForOther(): void {
    this.report('agendamiento_otra_fecha_click');
    this.motive.set('AGENDAR');
    this.report('agenda_contactar_otro_view');
  }

  protected confirm(): void {
    const [day, turn] = [this.day(), this.turn()];
    const slot = this.slots().find(({ start, name }) => start === day?.date && name === turn);
    if (!day || !turn || !slot) return;
    this.report('agendamiento_confirmar_click');
    this.stepperEvent.emit({
      date: day.date,
      turn: { turno: turn },
      id: slot.id,
      withAppoitment: true,
      calendarLeyend: this.legend(),
    });
  }

  protected confirmCall(): void {
    const motive = this.motive();
    if (!motive || this.cellPhone.invalid) return;
    this.report(`agenda_contactar_${motive === 'INDISPO' ? 'indispo' : 'otro'}_confirmar`);
    this.stepperEvent.emit({ withAppoitment: false, motive, cellPhone: this.cellPhone.value });
  }

  private load(): Unsubscribable {
    const visits$ = defer(() =>
      this.requests.getAppoitmentService<SlotsReply[]>(
        visitQuery(this.selectedOffer(), this.selectedProduct(), this.results(), this.now),
      ),
    );
    return this.cover(visits$, { text: 'Cargando...' }).subscribe({
      next: (reply) => this.show(reply),
      error: (error: unknown) => {
        if (!isHandled(error)) this.fail();
      },
    });
  }

  private show(reply: SlotsReply[]): void {
    const [first] = Array.isArray(reply) ? reply : [];
    if (!Array.isArray(first?.workforceTeams)) return this.fail();
    this.report('agendamiento_view_migra');
    const [team] = first.workforceTeams;
    this.legend.set(first.timeSlots ?? []);
    this.slots.set(team?.timeSlots ?? []);
    this.isLoaded.set(true);
    if (team) return;
    this.motive.set('INDISPO');
    this.report('agenda_contactar_indispo_view');
  }

  private fail(): void {
    const { moreDetails } = this.selectedOffer();
    const flow = { tecnologia_destino: moreDetails?.internetTechnology };
    void this.analytics.report({
      firebaseFlow: ['error_generico_agendar', flow, { flujo: this.flow().trim() }],
    });
    this.failed.emit();
  }

  private report(event: string): void {
    const offer = this.selectedOffer();
    const flow = {
      tecnologia_destino: offer.moreDetails?.internetTechnology,
      producto: offer.productName,
    };
    const change = getMigrationDimensions(this.selectedProduct(), offer, false, true);
    void this.analytics.report({
      firebaseFlow: [event, flow, { ...change, flujo: this.flow() }],
    });
  }

  /** Name of the flow in analytics. For the plain plan change it ends in a blank, except in the event of a failure. */
  private flow(): string {
    const label = CampaignLabels[this.filterParam()];
    return label ? `completa ${label}` : 'migra hogar ';
  }
}
