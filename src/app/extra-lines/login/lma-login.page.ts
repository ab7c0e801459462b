import { Component, inject } from '@angular/core';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { lmaAddress } from '../addresses';
import { FlowRecord } from '../flow-record.service';

const text = (...validators: ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators });

/** Test form that opens the flow for any holder. Production builds do not have it. */
@Component({
  selector: 'app-lma-login',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, ReactiveFormsModule],
  template: `
    <app-header title="Líneas adicionales" [backTo]="flowHome" />
    <ion-content>
      <main class="mz-page">
        <form class="mz-card" [formGroup]="form">
          <div class="mz-field">
            <label for="lma-document-type">Tipo de documento <b>*</b></label>
            <select id="lma-document-type" formControlName="documentType">
              <option>DNI</option>
              <option>CE</option>
            </select>
          </div>
          @for (field of fields; track field.name) {
            <div class="mz-field">
              <label [attr.for]="'lma-' + field.name">
                {{ field.label }}
                @if (field.isNeeded) {
                  <b>*</b>
                }
              </label>
              <input
                [id]="'lma-' + field.name"
                [attr.inputmode]="field.isNumber ? 'numeric' : null"
                [attr.maxlength]="field.name === 'phoneJX' ? 9 : null"
                [formControlName]="field.name"
              />
            </div>
          }
          <small>
            Separar numeros por comas<br />
            Ejm: '999999999, 888888888, 777777777'
          </small>
        </form>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="enter()">Ingresar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--mz-4);
    }

    b {
      color: var(--mz-late);
    }
  `,
  host: { class: 'ion-page' },
})
export class LmaLoginComponent {
  private readonly record = inject(FlowRecord);
  private readonly nav = inject(NavController);
  protected readonly flowHome = lmaAddress('home');
  protected readonly fields = [
    { name: 'documentNumber', label: 'Número de documento', isNeeded: true, isNumber: true },
    { name: 'phoneJX', label: 'Teléfono', isNeeded: true, isNumber: true },
    { name: 'firstName', label: 'Nombre', isNeeded: true },
    { name: 'lastName', label: 'Apellido' },
    { name: 'phonesJX', label: 'Telefonos JX' },
  ];
  protected readonly form = new FormGroup({
    documentType: text(Validators.required),
    documentNumber: text(Validators.required),
    phoneJX: text(Validators.required, Validators.maxLength(9)),
    firstName: text(Validators.required),
    lastName: text(),
    phonesJX: text(),
  });

  constructor() {
    whileInView(() => {
      this.record.triedAs = null;
      return undefined;
    });
  }

  protected enter(): void {
    if (this.form.invalid) return;
    const { documentType, documentNumber, phoneJX, firstName, lastName, phonesJX } =
      this.form.getRawValue();
    const lines = phonesJX ? phonesJX.split(', ') : [];
    this.record.triedAs = { documentType, documentNumber, phoneJX, firstName, lastName, lines };
    void this.nav.navigateForward(this.flowHome);
  }
}
