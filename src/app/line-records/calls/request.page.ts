import { Component, inject, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { SendingService } from '../../core/sending.service';
import { TermsService } from '../../core/terms.service';
import { MENU, stopperFor } from '../../requests/addresses';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { CALLS } from '../addresses';
import { ProductNameComponent } from '../parts/product-name.component';
import { CallEventsService } from './call-events.service';
import { CallsTrafficOption, optionsFor } from './call-options';
import { CallRecordsService, CallsEnd } from './call-records.service';
import { CallsFlowService } from './calls-flow.service';

const TITLE = 'Tráfico de llamadas';
const WAITING = 'Estamos procesando tu solicitud';

/** Asks which records of calls the customer wants, and for an e-mail address. */
@Component({
  selector: 'app-calls-traffic-page',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ProductNameComponent,
    ReactiveFormsModule,
    TermsBoxComponent,
  ],
  templateUrl: './request.page.html',
  styleUrl: './request.page.scss',
  host: { class: 'ion-page' },
})
export class CallsRequestPage implements OnInit {
  private readonly router = inject(Router);
  private readonly service = inject(CallRecordsService);
  private readonly flow = inject(CallsFlowService);
  private readonly terms = inject(TermsService);
  private readonly events = inject(CallEventsService);
  private readonly sending = inject(SendingService);
  private readonly goHome = goHome();
  private readonly openedAt = new Date();
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly products = inject(SelectedProductService);

  protected readonly title = TITLE;
  protected readonly menu = MENU;
  /** Line for which the page was opened; another pick does not change it. */
  protected readonly line = this.products.currentProduct;
  private readonly product = this.products.selectedProduct;
  protected readonly options = this.line ? optionsFor(this.line) : [];
  protected readonly option = signal<CallsTrafficOption | null>(null);
  protected readonly isAccepted = signal(false);
  protected readonly email = new FormControl(this.customer?.email ?? '', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  private readonly emailStatus = toSignal(this.email.statusChanges, {
    initialValue: this.email.status,
  });
  /** True when the customer's e-mail address is known: the form then has no heading that asks for it. */
  protected readonly hasEmail: boolean;

  constructor() {
    this.hasEmail = !!this.email.value && !validateEmailFormat(this.email);
    if (!this.hasEmail) this.email.setValue('');
    whileInView(() => {
      if (!this.line || !this.customer) void this.goHome();
    });
  }

  ngOnInit(): void {
    this.events.view('P1 trafico de llamadas');
    this.events.log('p1_view');
  }

  protected isReady(): boolean {
    return this.emailStatus() === 'VALID' && this.isAccepted() && !!this.option();
  }

  /** Chooses an option. Each option has its own terms, so the customer has to accept them again. */
  protected choose(option: CallsTrafficOption): void {
    this.option.set(option);
    this.isAccepted.set(false);
    this.events.click(option.label);
  }

  /** Handles a tap on the checkbox. Only the page of the terms can tick it. */
  protected tick(isTicked: boolean): void {
    this.isAccepted.set(false);
    if (!isTicked) return;
    this.openTerms();
    this.events.log('p1_aceptar_click');
  }

  protected openTerms(): void {
    const option = this.option();
    if (!option) return;
    this.flow.asked.set(option);
    this.events.log('p1_tyc_click');
    this.events.click('t&c', { dimension5: option.label });
    this.terms.ask().subscribe(({ isAccepted }) => this.isAccepted.set(isAccepted));
    void this.router.navigate([CALLS, 'terms-and-conditions']);
  }

  protected onSubmit(): void {
    const { customer, product, line, openedAt } = this;
    const option = this.option();
    if (!option || !customer || !product || !line) return;
    const request = { option, email: this.email.value, customer, product, line, openedAt };
    const submit = () => {
      this.events.click('continuar', { dimension5: option.label });
      this.events.log('p1_continuar_click');
      this.events.log(`p1_${option.kind}_click`);
      return this.service.submit(request);
    };
    this.sending.run(submit, { headerTitle: TITLE, text: WAITING }).subscribe({
      next: (end) => this.follow(end),
      error: (error: unknown) => this.follow({ page: 'error', error }),
    });
  }

  /** Opens the result in place of this page: back must not lead to a form that was sent. */
  private follow(end: CallsEnd): void {
    if (end.page === 'debt')
      void this.router.navigate([...stopperFor('pending_debt', 'calls_trafic_sva', '0')]);
    else if (end.page !== 'error' || !isHandled(end.error))
      void this.router.navigate([CALLS, end.page], { replaceUrl: true });
  }
}
