import { afterNextRender, Component, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { focusField } from '../../core/focus-steps';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestRecordsService } from '../request-records.service';
import { suspensionEvents } from '../kinds/suspension';

/** Asks for a contact during the suspension of a bundle. */
@Component({
  selector: 'app-assistance-request-contact',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PhoneFieldComponent,
    ReactiveFormsModule,
  ],
  template: `
    <app-header title="Suspensión" [below]="menu" reported />
    <ion-content>
      <main class="mz-page">
        <section class="mz-card">
          <h2>Información de contacto</h2>
          <p class="mz-lead">Ingresa tus datos</p>
          <app-email-field [formControl]="form.controls.email" />
          <app-phone-field label="Numero de contacto" [formControl]="form.controls.phone" />
        </section>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <small>*Al continuar aceptas que te llamemos de ser necesario</small>
        <ion-button [disabled]="status() !== 'VALID'" (click)="onNavigateToSummary()">
          Continuar
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-title);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'ion-page' },
})
export class RequestContactPage {
  /** Route parameters: the request, and how much of the service it is for. */
  readonly type = input.required<string>();
  readonly cancellationType = input<string>();

  private readonly router = inject(Router);
  private readonly records = inject(RequestRecordsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly email = viewChild.required(EmailFieldComponent);

  protected readonly menu = MENU;
  protected readonly form = new FormGroup({
    email: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, validateEmailFormat],
    }),
    phone: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^\d{9}$/)],
    }),
  });
  protected readonly status = toSignal(this.form.statusChanges);

  constructor() {
    const request = this.records.summary.current;
    if (request?.type === 'suspension') {
      const { dimensions, periodo } = suspensionEvents(request);
      this.analytics.pushWithOrigin('pageview', 'view', 'Suspension - paso 1.1', dimensions);
      this.analytics.log('view_paso_1.1_suspension_jx', { periodo });
    }
    whileInView(() => {
      if (this.records.summary.current?.type !== 'suspension')
        void this.router.navigateByUrl(MENU, { replaceUrl: true });
    });
    afterNextRender(() => focusField(this.email));
  }

  protected onNavigateToSummary(): void {
    const request = this.records.summary.current;
    if (!request) return;
    const { email, phone } = this.form.getRawValue();
    const { dimensions, periodo } = suspensionEvents(request);
    this.analytics.log('suspension_click_continuar_p1.1', { periodo });
    this.analytics.pushWithOrigin('Suspension', 'click', 'Continuar - datos', dimensions);
    this.records.summary.store({
      ...request,
      record: { ...request.record, email, contactEmail: email, contactPhone: phone },
      contact: { email, phone },
    });
    void this.router.navigate([
      '/extranet/assistance-request-summary',
      this.type(),
      this.cancellationType() || 'all',
    ]);
  }
}
