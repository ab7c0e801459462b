import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable } from 'rxjs';
import { listOf } from '../../core/api/record-reply';
import { onBackKey } from '../../core/back-key';
import { whileInView } from '../../core/in-view';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { ProductSelectComponent } from '../../shared/select/product-select.component';
import { lmaAddress } from '../addresses';
import { Answer, answerOf } from '../answer';
import { FlowRecord } from '../flow-record.service';
import { LmaBackEnd } from '../lma-back-end.service';
import { LmaFlow } from '../lma-flow.service';
import { LmaFrameComponent } from '../lma-frame.component';
import { LmaOwnLines } from '../lma-records';
import { LmaOrders } from '../lma-orders.service';
import { iconFile } from '../offer-texts';
import { Mark } from '../outcomes';
import { Waiting } from '../waiting';
import { Way, WAYS } from '../ways';
import { DniFieldsComponent } from './dni-fields.component';
import { newForms } from './invitation-forms';

const MARKS: Readonly<Record<Mark, { text: string; event: string }>> = {
  noZelkoran: {
    text: 'El número de celular no es Zelkoran',
    event: 'LMA - el numero de celular no es zelkoran',
  },
  noDNI: {
    text: 'El número de celular no está registrado con DNI',
    event: 'LMA - el numero de celular no es con dni',
  },
};
const LOADING = 'Estamos cargando tu información';

/** Asks which line should join: one of the holder's own, an invited one, or a new one. Each visit has empty forms. */
@Component({
  selector: 'app-lma-affiliate-line',
  imports: [
    CellphonePipe,
    DniFieldsComponent,
    InputPatternDirective,
    IonButton,
    IonFooter,
    LmaFrameComponent,
    NgTemplateOutlet,
    PhoneFieldComponent,
    ProductSelectComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './lma-affiliate-line.page.html',
  styleUrl: './lma-affiliate-line.page.scss',
  host: { class: 'ion-page' },
})
export class LmaAffiliateLineComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly orders = inject(LmaOrders);
  private readonly backEnd = inject(LmaBackEnd);
  private readonly nav = inject(NavController);

  protected readonly icon = iconFile;
  protected readonly wait = new Waiting();
  protected readonly operations = signal(options());
  protected readonly operValue = signal<Way | 0>(0);
  protected readonly optionName = signal('');
  protected readonly listPhone = signal<readonly { phone: string }[]>([]);
  private customerJX: unknown = {};
  protected readonly forms = signal(newForms());
  /** Text of the mistake that the back end has found in another holder's number. */
  protected readonly mark = signal('');
  /** True while the picture shows where a DNI has its check digit. */
  protected readonly viewDNI = signal(false);
  /** Kind and number of the holder's document. */
  protected readonly ownDocument = signal('');

  constructor() {
    onBackKey(() => void this.flow.backTo('home'));
    whileInView(() => {
      this.begin();
      this.flow.tellView('lma - paso 2 seleccionar linea');
      return undefined;
    });
  }

  protected getName(label: string): void {
    this.optionName.set(label);
    this.viewDNI.set(false);
    this.record.keep({ way: label });
  }

  protected optionSelected(value: unknown): void {
    const { event } = WAYS.find((way) => way.value === value)!;
    void this.flow.tell('lma', 'click', event);
    void this.flow.tell('pageview', 'view', 'lma - paso 3 afiliacion', this.flow.way());
    this.operValue.set(value as Way);
    if (value === 1 && !this.listPhone().length) this.loadOwnLines();
  }

  protected goEmpty({ phone }: { phone: string }): void {
    void this.flow.tell('lma', 'click', 'P3-Afiliar', this.flow.way());
    this.record.keep({ joining: { phone, customer: this.customerJX } });
    void this.nav.navigateForward(lmaAddress('compare_benefits'));
  }

  protected InviteLineOH(): void {
    const { editName, phone } = this.forms().otherHeadline.getRawValue();
    this.tellInvitation();
    this.send(this.orders.inviteHolder(editName, phone));
  }

  protected InviteLineOP(): void {
    const { name, docNum, phone } = this.forms().otherOperator.getRawValue();
    this.tellInvitation();
    this.send(this.orders.inviteFromOperator({ name, documentNumber: docNum }, phone));
  }

  protected InviteLineNL(): void {
    const { gender, nameinvited, docNum, phone } = this.forms().newLine.getRawValue();
    const isForGuest = gender === '2';
    const guest = { name: nameinvited, documentNumber: docNum };
    this.tellInvitation(isForGuest ? ' - otra persona' : '');
    this.send(this.orders.requestNewLine(phone, isForGuest ? guest : undefined));
  }

  /** True when the form for a new line is complete. A holder who asks for a line of their own gives only a number. */
  protected isNewLineReady(): boolean {
    const form = this.forms().newLine;
    return form.value.gender === '1' ? form.controls.phone.valid : form.valid;
  }

  /** Empties the phone number: it was typed for the other choice. */
  protected onClickTypeLine(): void {
    this.forms().newLine.controls.phone.reset();
  }

  protected tellMismatch(): void {
    if (this.operValue() === 4)
      void this.flow.tell(
        'pageview',
        'view',
        'LMA - digito verificador incorrecto',
        this.flow.way(),
      );
  }

  private begin(): void {
    this.operations.set(options());
    this.operValue.set(0);
    this.optionName.set('Selecciona una opción:');
    this.listPhone.set([]);
    this.customerJX = {};
    this.forms.set(newForms());
    this.mark.set('');
    this.viewDNI.set(false);
    const { documentType, documentNumber } = this.record.holderFields();
    this.ownDocument.set(`${documentType === 'DNI' ? 'DNI' : 'CE'} ${documentNumber}`);
  }

  private loadOwnLines(): void {
    const request = {
      ...this.record.holderFields(),
      phonesJX: this.record.holder?.lines ?? [],
    };
    const lines$ = answerOf('retriveLines', this.backEnd.retriveLinesV2(request), (body) =>
      listOf(body?.productList),
    );
    const show = ({ outcome, body, raw }: Answer<LmaOwnLines>) => {
      if (outcome !== 'next') return this.flow.open(outcome, { replaceUrl: true });
      this.listPhone.set(body?.productList ?? []);
      this.customerJX = raw?.customer ?? {};
      return undefined;
    };
    this.wait.during(lines$, show, LOADING).subscribe();
  }

  private send(answer$: Observable<Answer>): void {
    this.mark.set('');
    answer$.subscribe(({ outcome }) => {
      if (outcome !== 'noZelkoran' && outcome !== 'noDNI')
        return void this.flow.open(outcome, { replaceUrl: true });
      this.mark.set(MARKS[outcome].text);
      void this.flow.tell('pageview', 'view', MARKS[outcome].event, this.flow.way());
    });
  }

  private tellInvitation(suffix = ''): void {
    void this.flow.tell('lma', 'click', 'P3-Invitar linea', this.flow.way(suffix));
  }
}

/** Options of the select. Each visit needs new objects, because the select marks the chosen one in them. */
const options = () => WAYS.map(({ label, value }) => ({ label, value, isChecked: false }));
