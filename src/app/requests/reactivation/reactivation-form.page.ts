import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { ReconnectionService } from '../../core/suspension/reconnection.service';
import { FactsComponent } from '../../shared/facts/facts.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { InfoComponent } from '../../shared/notices/info.component';
import {
  OptionsSelectComponent,
  OptionsSelectItem,
} from '../../shared/select/options-select.component';
import { RequestAnalyticsService } from '../request-analytics.service';
import { reactivatedService } from '../service-label';
import { ReactivationService } from './reactivation.service';

/** Form to reactivate a service that its owner has suspended. */
@Component({
  selector: 'app-form-reconnection',
  imports: [
    EmailFieldComponent,
    FactsComponent,
    HeaderComponent,
    InfoComponent,
    IonButton,
    IonContent,
    IonFooter,
    OptionsSelectComponent,
    ReactiveFormsModule,
    TermsBoxComponent,
  ],
  template: `
    <app-header title="Reactivar mi servicio" />
    <ion-content>
      <main class="mz-page">
        <app-facts [rows]="service" />
        <section class="mz-card">
          <h2>¿Cuál es el motivo de reactivación del servicio?</h2>
          <app-options-select
            label="Selecciona una opción"
            [options]="reasons"
            [formControl]="reason"
          />
        </section>
        <section class="mz-card">
          <h2>Ingresa tu información de contacto</h2>
          <app-email-field [formControl]="email" />
        </section>
        <app-info
          message="Recuerda que el período mínimo de suspensión voluntaria es de 15 dias, luego de los cuales podrás reactivar tu servicio si lo deseas."
        />
        <app-terms-box
          label="Acepto los términos del"
          link="contrato"
          [isAccepted]="isAccepted()"
          (ticked)="tick($event)"
          (opened)="onNavigateToContract()"
        />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isReady()" (click)="file()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styleUrl: '../request-form.scss',
  host: { class: 'ion-page' },
})
export class ReactivationFormPage {
  private readonly router = inject(Router);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly reconnection = inject(ReconnectionService);
  private readonly reactivation = inject(ReactivationService);

  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly service = this.product ? [reactivatedService(this.product)] : [];
  protected readonly reasons: readonly OptionsSelectItem[] = [
    { id: '32', label: 'Solicitud del cliente' },
    { id: '33', label: 'Económicos' },
    { id: '34', label: 'No deseo indicar' },
  ];
  protected readonly reason = new FormControl<OptionsSelectItem | null>(null);
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  private readonly chosen = toSignal(this.reason.valueChanges);
  private readonly emailStatus = toSignal(this.email.statusChanges);
  protected readonly isAccepted = signal(false);
  protected readonly isReady = computed(
    () => !!this.chosen() && this.emailStatus() === 'VALID' && this.isAccepted(),
  );

  constructor() {
    // the terms of the next form are not accepted yet
    inject(DestroyRef).onDestroy(() => this.reconnection.updateFormData({ termsAccepted: false }));
    whileInView(() => {
      this.isAccepted.set(this.reconnection.getFormData().termsAccepted);
      this.analytics.push('pageview', 'view', 'P1 reactivar mi servicio');
    });
    this.reason.valueChanges.subscribe((reason) => reason && this.tell(reason.label));
  }

  /** Handles a tap on the checkbox. Only the page of the terms can tick it. */
  protected tick(isTicked: boolean): void {
    if (isTicked) return this.onNavigateToContract();
    this.reconnection.updateFormData({ termsAccepted: false });
    this.isAccepted.set(false);
  }

  protected onNavigateToContract(): void {
    this.tell('t&c');
    void this.router.navigateByUrl('/extranet/reconnection-contract');
  }

  protected file(): void {
    const { product } = this;
    if (!product) return;
    const motive = this.reason.value!.label;
    this.analytics.push('reactivar mi servicio', 'click', 'continuar', { dimension5: motive });
    this.reactivation.requestReconnection(product, motive, this.email.value);
  }

  private tell(label: string): void {
    this.analytics.push('reactivar mi servicio', 'click', label);
  }
}
