import { Component, computed, inject, input, OnInit, output, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { notePartnerMail, noteReason } from '../../auth/biometry/check-notes';
import { scanGate } from '../../auth/scan-gate';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { inLima, localDay } from '../../core/dates';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { StorageService } from '../../core/storage/storage.service';
import { termsOpener } from '../../core/terms.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { UpdateNoticeComponent } from '../update-notice.component';
import { benefitEvents } from './benefit-events';
import { BenefitService } from './benefit.service';
import { DisneyOffer } from './disney-offers';
import { ForgottenEmailComponent } from './forgotten-email.component';
import { partnerQuestions } from './partner-questions';

/** Offers a partner's video without cost: the customer accepts the terms and takes it. */
@Component({
  selector: 'app-disney-form',
  imports: [
    EmailFieldComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    TermsBoxComponent,
    UpdateNoticeComponent,
  ],
  template: `
    <ion-content>
      <main class="mz-page">
        <img class="banner" [src]="banner()" alt="" />
        @if (gate.isOutdated()) {
          <app-update-notice />
        }
        <section class="mz-card">
          <h1 class="mz-display">Sin costo adicional</h1>
          @if (offer().title === 'ZEVOD+') {
            <p>Beneficio hasta por 18 meses, renovable.</p>
          } @else {
            <p>
              Accede <b>sin costo adicional</b>
              @if (isStillFree()) {
                hasta el<br /><b>{{ offer().info }}</b
                >,
              }
              gracias a Zelkoran.
            </p>
            <p class="mz-badge" data-tone="gift">{{ offer().priceReference }}</p>
          }
          @if (onFile) {
            <p class="mz-lead">
              Activaremos el beneficio con tu correo<br /><b>{{ onFile }}</b>
            </p>
            <button class="mz-link" (click)="changeEmail()">¿Deseas cambiar el correo?</button>
          } @else {
            <p class="mz-lead">Activaremos el beneficio con tu correo</p>
            <app-email-field [formControl]="email" />
          }
        </section>
        <button class="mz-card mz-row" (click)="goQuestions()">
          <img class="mz-icon" src="assets/icon/icon_question.svg" alt="" />
          <b>Preguntas frecuentes</b>
          <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
        </button>
        @if (!gate.isOutdated()) {
          <app-terms-box
            policy="política de privacidad"
            label="acepto los"
            [isAccepted]="checkActived()"
            (ticked)="tick($event)"
            (opened)="openTerms('tyc')"
            (policyOpened)="openTerms('politica')"
          />
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        @if (gate.isOutdated()) {
          <ion-button (click)="update()">Actualizar app</ion-button>
        } @else {
          <ion-button
            [disabled]="!checkActived() || (!onFile && email.invalid)"
            [attr.aria-busy]="gate.isPending()"
            (click)="validateBiometric()"
          >
            @if (gate.isPending()) {
              <span class="mz-ring" data-size="small"></span>
            }
            ¡Lo quiero!
          </ion-button>
        }
      </div>
    </ion-footer>
  `,
  styles: `
    .banner {
      width: calc(100% + 2 * var(--mz-4));
      margin: calc(-1 * var(--mz-5)) calc(-1 * var(--mz-4)) 0;
      aspect-ratio: 358 / 150;
      object-fit: cover;
    }

    section.mz-card {
      display: grid;
      justify-items: center;
      gap: var(--mz-3);
      text-align: center;
    }

    .mz-lead b {
      color: var(--mz-text);
      overflow-wrap: anywhere;
    }

    app-email-field {
      width: 100%;
      text-align: start;
    }
  `,
})
export class DisneyFormComponent implements OnInit {
  readonly offer = input.required<DisneyOffer>();
  readonly banner = input.required<string>();
  /** Emits the e-mail address when the customer takes the offer. A code has to prove the address. */
  readonly wanted = output<string>();

  private readonly nav = inject(NavController);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly benefit = inject(BenefitService);
  private readonly report = benefitEvents();
  private readonly openQuestions = partnerQuestions();
  private readonly title = computed(() => this.offer().title);
  /** True until the last free day has passed: the page must not promise a day in the past. */
  protected readonly isStillFree = computed(
    () => localDay(inLima()) <= this.offer().info.split('/').reverse().join('-'),
  );

  protected readonly gate = scanGate('disney');
  /** Address that the operator knows; without one the customer types an address. */
  protected readonly onFile = inject(CustomerService).selectedCustomer.current?.email ?? '';
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
  protected readonly checkActived = signal(false);
  private readonly askTerms = termsOpener(({ isAccepted }) => this.checkActived.set(isAccepted));

  ngOnInit(): void {
    const event = `view_p1_${this.title()}_solicitar_codigo`;
    this.report([this.title(), 'view', 'p1 solicitar codigo'], event, 'pantalla1_combo');
  }

  protected tick(isAccepted: boolean): void {
    this.checkActived.set(isAccepted);
    this.click('checkbox 1', 'tyc');
  }

  protected openTerms(kind: 'politica' | 'tyc'): void {
    this.click(kind === 'tyc' ? 't&c' : 'politicas de privacidad');
    this.askTerms(`/${MainRoutes.store}/store-contract/${kind}-combo`);
  }

  protected changeEmail(): void {
    this.click('¿Olvidaste tu correo?', 'olvidaste_correo');
    const options = { cssClass: 'mz-sheet' };
    void this.modals.open('¿Olvidaste tu correo?', ForgottenEmailComponent, {}, options);
  }

  protected goQuestions(): void {
    this.click('Preguntas frecuentes');
    this.openQuestions();
  }

  protected update(): void {
    this.click('actualizar app', 'actualizar_app');
    this.gate.openAppStore();
  }

  protected validateBiometric(): void {
    this.gate.needsScan().subscribe((needsScan) => {
      if (!needsScan) {
        this.click('enviar código', 'enviar_codigo');
        return this.wanted.emit(this.onFile || this.email.value);
      }
      this.click('continuar', 'continuar_biometria');
      noteReason(this.storage); // removes the title that a streaming offer may have left
      if (!this.onFile) notePartnerMail(this.storage, this.email.value);
      this.benefit.awaitCheck();
      void this.nav.navigateForward('/intranet/biometry/disney/disney_p1', { replaceUrl: true });
    });
  }

  private click(label: string, event?: string): void {
    const title = this.title();
    this.report([title, 'click', label], event && `${title}_p1_click_${event}`);
  }
}
