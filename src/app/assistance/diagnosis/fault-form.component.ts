import { Component, inject, input, output } from '@angular/core';
import {
  NonNullableFormBuilder,
  ReactiveFormsModule,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { inLima, localDay, localTime } from '../../core/dates';
import { ProductService } from '../../core/products/product.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { firstMistake } from '../../shared/inputs/first-mistake';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { FaultRecordService } from '../fault-record.service';
import { TroubleTicket } from '../tickets/ticket-records';
import { getFirstPostpaidLine } from './postpaid-line';

const ADDRESS = /^\w+([-+.']\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/;
const LONGEST = 800;

/** Checks an e-mail address: an empty one is valid, any other has to pass the back end's pattern and Angular's. */
export const validateFaultEmail: ValidatorFn = (control) => {
  const text = String(control.value ?? '');
  const isRight = !text || (ADDRESS.test(text) && !Validators.email(control));
  return isRight ? null : { email: true };
};

/** Form with the facts that a technician needs: details of the fault, and how to reach the customer. */
@Component({
  selector: 'app-fault-form',
  imports: [
    EmailFieldComponent,
    InputPatternDirective,
    IonButton,
    IonContent,
    IonFooter,
    PhoneFieldComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './fault-form.component.html',
  styleUrl: './fault-form.component.scss',
})
export class FaultFormComponent {
  readonly isBusy = input(false);
  /** Entries that the completed form adds to the ticket. */
  readonly submitted = output<TroubleTicket['additionalData']>();

  private readonly record = inject(FaultRecordService);
  private readonly opened = inLima();
  private readonly mistake = firstMistake();
  protected readonly longest = LONGEST;

  protected readonly form = inject(NonNullableFormBuilder).group({
    email: ['', validateFaultEmail],
    phone: [
      getFirstPostpaidLine(inject(ProductService).contractedProducts.current),
      [Validators.required, Validators.pattern(/^9\d{8}$/)],
    ],
    date: [localDay(this.opened), Validators.required],
    time: [localTime(this.opened).slice(0, 5), Validators.required],
    details: [
      '',
      [Validators.required, Validators.pattern(/^[\p{L}\d]/u), Validators.maxLength(LONGEST)],
    ],
  });

  /** Mistake in a field; empty while nobody has touched it. */
  protected wrong(name: 'phone' | 'date' | 'time' | 'details'): string {
    const control = this.form.controls[name];
    if (control.valid || !(control.touched || control.dirty)) return '';
    if (control.hasError('required')) return 'Campo obligatorio';
    if (name === 'phone') return 'Teléfono inválido';
    return control.hasError('maxlength')
      ? `Solo acepta ${LONGEST} carateres como máximo`
      : 'Texto inválido';
  }

  protected send(): void {
    this.form.markAllAsTouched(); // shows what is missing
    if (this.form.invalid) return this.mistake.show();
    const { email, phone, date, time, details } = this.form.getRawValue();
    // a customer who leaves the suggested time as it is also sends its seconds
    const opened = localTime(this.opened);
    const clock = opened.startsWith(time) ? opened : `${time}:00`;
    this.submitted.emit([
      { key: 'problemDetail', value: details.trim().replace(/\s*\n\s*/g, ' ') },
      { key: 'contactEmail', value: email },
      { key: 'contactTelephoneNumber', value: phone },
      { key: 'contactName', value: this.record.read('firstNameAverias') },
      { key: 'contactLastName', value: this.record.read('lastNameAverias') },
      {
        key: 'problemStartDate',
        value: date.split('-').reverse().join('') + clock.replaceAll(':', ''),
      },
    ]);
  }
}
