import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TermsService } from '../../core/terms.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { lmaAddress } from '../addresses';
import { FlowRecord } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { LmaFrameComponent } from '../lma-frame.component';
import { LmaOrders } from '../lma-orders.service';
import { iconFile } from '../offer-texts';

/** Pattern of the e-mail addresses that the back end takes. */
const ADDRESS = /^[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,4}$/;
const hasAcceptedFormat: ValidatorFn = ({ value }) =>
  ADDRESS.test(String(value)) ? null : { validateEmail: true };

/** Shows what changes for a line, and orders the change. */
@Component({
  selector: 'app-lma-summary',
  imports: [
    CellphonePipe,
    EmailFieldComponent,
    IonButton,
    IonFooter,
    LmaFrameComponent,
    ReactiveFormsModule,
    SolesPipe,
    TermsBoxComponent,
  ],
  templateUrl: './lma-summary.page.html',
  styleUrl: './lma-summary.page.scss',
  host: { class: 'ion-page' },
})
export class LmaSummaryComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly orders = inject(LmaOrders);
  private readonly terms = inject(TermsService);
  private readonly nav = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly icon = iconFile;
  private readonly joining = this.record.joiningLine();
  protected readonly line = this.record.current.joining;
  protected readonly payPenalty = this.line?.now?.penalty ?? '';
  protected readonly inPenalty = !['', 'null'].includes(this.payPenalty);
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email, hasAcceptedFormat],
  });
  /** True once the terms are accepted, for this line only. */
  protected readonly checked = signal(false);

  constructor() {
    // reported once, though the page comes into view again after the terms
    this.flow.tellView('LMA - Paso 5 Resumen', this.flow.way());
  }

  protected aceptTerms(isAccepted: boolean): void {
    void this.flow.tell('lma', 'click', 'P5-T&C', this.flow.way());
    this.checked.set(isAccepted);
  }

  /** Opens the terms. Their answer comes while this page is hidden. */
  protected goTerms(): void {
    this.terms
      .ask()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isAccepted }) => this.checked.set(isAccepted));
    void this.nav.navigateForward(lmaAddress('terms'));
  }

  protected confirmAf(): void {
    void this.flow.tell('lma', 'click', 'P5-Cambiar plan', this.flow.way());
    this.orders
      .affiliate(this.joining, this.email.value)
      .subscribe(({ outcome }) => void this.flow.open(outcome, { replaceUrl: true }));
  }
}
