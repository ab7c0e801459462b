import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { takeUntil } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { knownCode } from '../../core/known-code';
import { GIVEN_UP, ModalOpenerService } from '../../core/modal/modal-opener.service';
import { RouterService } from '../../core/navigation/router.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { NoPlansComponent } from '../parts/no-plans.component';
import { RecommendedTitleComponent } from '../parts/recommended-title.component';
import { StopperService } from '../stoppers/stopper.service';
import { ChosenPlanService, PrepaidList } from './chosen-plan.service';
import { CurrentLineComponent, prepaidKind, prepaidName } from './current-line.component';
import { OneClickPlanComponent } from './one-click-plan.component';
import { PlanRecomendadoService } from './plan-recomendado.service';
import { PostpaidPlans, PostpaidPlansService } from './postpaid-plans.service';
import { PrepaidEventsService } from './prepaid-events.service';
import { PrepaidPlanCard } from './prepaid-plan';
import { PrepaidPlanCardComponent } from './prepaid-plan-card.component';

const FORM = '/extranet/assistance-request-main/form/migration2';
const ERROR = '/extranet/assistance-request-error/migration2';
const WAITING = { text: 'Estamos seleccionando los mejores planes para ti' };

type Listed = PostpaidPlans & { as: 'plans' };

/** Shows the postpaid plan that fits a prepaid line, or the few that anybody can have. */
@Component({
  selector: 'app-recommended-plan-page',
  imports: [
    CurrentLineComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    NoPlansComponent,
    OneClickPlanComponent,
    PrepaidPlanCardComponent,
    RecommendedTitleComponent,
  ],
  templateUrl: './recommended-plan.page.html',
  styleUrl: './recommended-plan.page.scss',
  host: { class: 'ion-page' },
})
export class RecommendedPlanPage {
  /** Query parameter: true when the plan is ordered here, with one tap. A link may set it while the page is open. */
  readonly oneClick = input<string | boolean>();

  private readonly router = inject(Router);
  private readonly guardedRouter = inject(RouterService);
  private readonly plansService = inject(PostpaidPlansService);
  private readonly planRecomendado = inject(PlanRecomendadoService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly stopperService = inject(StopperService);
  private readonly events = inject(PrepaidEventsService);
  private readonly modals = inject(ModalOpenerService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();
  private readonly left = pageLeft();
  private readonly productService = inject(ProductService);
  private readonly customer = inject(CustomerService).selectedCustomer;

  protected readonly home = MainRoutes.home;
  /** Line that the plans are for. */
  private readonly line = signal(this.productService.selectedProduct.current);
  protected readonly name = computed(() => prepaidName(this.line()));
  protected readonly kind = computed(() => prepaidKind(this.line()));
  protected readonly isOneClick = computed(
    () => !!this.oneClick() && String(this.oneClick()) !== 'false',
  );
  protected readonly type = signal<PrepaidList>('sugerida');
  /** Plans of the line; null until they have come. */
  protected readonly plans = signal<readonly PrepaidPlanCard[] | null>(null);
  protected readonly recommended = computed(() => this.plans()?.[0]);
  /** Plans that the customer can have; the others show only in the catalogue. */
  protected readonly available = computed(() => this.plans()?.filter(({ cardOn }) => cardOn) ?? []);
  protected readonly selected = signal<PrepaidPlanCard | null>(null);
  protected readonly folded = signal<ReadonlySet<PrepaidPlanCard>>(new Set());

  /** True after the tap that orders, until the customer comes back. A second tap then orders nothing. */
  private isHandedOver = false;

  constructor() {
    whileInView(() => {
      this.isHandedOver = false;
      const line = this.productService.selectedProduct.current;
      if (!line || !isPrepaidProduct(line) || !this.customer.current) {
        void this.goHome();
        return undefined;
      }
      if (line.identifier !== this.line()?.identifier) this.plans.set(null);
      this.line.set(line);
      // on the way back from the terms or the request the same plan shows
      if (this.plans()) return undefined;
      const plans$ = this.plansService.load(line, this.customer.current);
      return this.cover(plans$, WAITING).subscribe((plans) => this.follow(plans));
    });
  }

  protected toggle(plan: PrepaidPlanCard): void {
    this.folded.update((folded) => {
      const next = new Set(folded);
      if (!next.delete(plan)) next.add(plan);
      return next;
    });
  }

  /** Opens the request, which reads the chosen plan. */
  protected buy(plan: PrepaidPlanCard, caption: 'Elegir plan recomendado' | 'Lo quiero'): void {
    this.chosenPlan.choose(plan);
    this.tell(plan, caption);
    void this.router.navigateByUrl(FORM);
  }

  /** Passes the plan to the form, which orders it once. A form that is opened by its URL orders nothing. */
  protected async oneClickBuyOffer(plan: PrepaidPlanCard, acceptedAt: string): Promise<void> {
    if (this.isHandedOver) return;
    this.isHandedOver = true;
    this.chosenPlan.choose(plan);
    this.tell(plan, 'Elegir plan recomendado');
    this.planRecomendado.handOver({ plan, acceptedAt });
    const isOpen = await this.router.navigateByUrl(`${FORM}?oneClick=true`).catch(() => false);
    if (isOpen) return;
    this.planRecomendado.takeOneClick(); // a form that opens later must not find it
    this.isHandedOver = false;
  }

  protected seeOffersRecomedated(): void {
    this.tell(this.recommended(), 'Ver mas planes');
    void this.openCatalogue();
  }

  /** Asks for the score again, and opens the catalogue, which has more plans for customers with a score. */
  protected seeAllOffers(): void {
    if (this.spinner.isSpinnerShowing()) return;
    const plans$ = this.plansService.loadScored(this.line()!, this.customer.current!);
    this.cover(plans$, WAITING)
      .pipe(takeUntil(this.left))
      .subscribe((plans) => {
        if (plans === 'failed') this.tellError('Error consulta score');
        if (plans === 'failed' || plans === 'no score') void this.openCatalogue();
        else if (plans.as !== 'plans') this.follow(plans);
        else if (!this.keep(plans)) void this.openCatalogue(true);
        else void this.openCatalogue().then(() => this.show(plans)); // on the way back this page shows the new plans
      });
  }

  private follow(plans: PostpaidPlans): void {
    switch (plans.as) {
      case 'plans':
        if (this.keep(plans)) this.show(plans);
        else void this.openCatalogue(true);
        break;
      case 'young':
        void this.stop(
          'Solicitud denegada',
          'Lo sentimos',
          `Solo clientes con más de ${plans.days} días pueden solicitar su cambio de plan.`,
          'assets/icon/svg/capl/reloj.svg',
        );
        break;
      case 'ordered':
        void this.stop(
          'Orden en proceso',
          `Tienes ${plans.isPlanChange ? 'un cambio de plan' : 'una solicitud'} en proceso`,
          'Vuelva a intentar cuando esto concluya.',
          'assets/icon/ico stopper suspension 2.svg',
          knownCode(plans.code),
        );
        break;
      case 'debt':
        void this.stopperService.openMobileStopper('pending_debt', plans.reply);
        break;
      case 'failed':
        this.tellError(plans.description);
        void this.router.navigateByUrl(ERROR, { replaceUrl: true });
    }
  }

  /** Keeps the plans for the catalogue and the request. False when the score has brought no offer to recommend. */
  private keep({ type, plans }: Listed): boolean {
    this.chosenPlan.keepType(type);
    this.chosenPlan.keepList(plans);
    const hasOffers = type === 'acotada' || !!plans[0]?.cardOn;
    if (hasOffers) this.events.tellList('m1', plans[0], undefined, this.oneClickParameter());
    else
      this.events.tell('sin_ofertas', {
        step: '1',
        flow: 'migra prepago | recomendada-m1 sin ofertas',
        ...this.oneClickParameter(),
      });
    return hasOffers;
  }

  private show({ type, plans }: Listed): void {
    this.type.set(type);
    this.plans.set(plans);
    this.selected.set(null);
  }

  private async stop(
    message: string,
    header: string,
    body: string,
    picture: string,
    code = '',
  ): Promise<void> {
    const event = {
      step: '1',
      flow: 'migra prepago | stopper',
      mensaje: message,
      plan_nuevo: '',
      cf_destino: '',
      ...this.oneClickParameter(),
    };
    this.events.tell('stopper_view', event);
    const { PlanStopperSheetComponent } = await import('./plan-stopper-sheet.component');
    const modal = await this.modals.open(
      header,
      PlanStopperSheetComponent,
      { picture, header, body, code },
      { cssClass: 'mz-sheet', backdropDismiss: false },
    );
    const { role } = await modal.onWillDismiss();
    if (role === GIVEN_UP) return; // a link has closed the sheet, and opens a page of its own
    this.events.tell('stopper_view', {
      ...event,
      element_type: role === 'icon' ? 'icono' : 'boton',
      element_cta: role === 'icon' ? 'cerrar' : 'volver',
    });
    await this.goHome();
  }

  /** Opens the catalogue; `replaceUrl` when this page has nothing to show. */
  private openCatalogue(replaceUrl = false): Promise<void> {
    return this.guardedRouter.navigateValidatingSuspension(
      [`${MainRoutes.store}/store-more-plans`],
      'Cambiar mi plan',
      { replaceUrl },
      { name: 'Cambio de plan movil', origin: '/intranet/store', type: 'CARD' },
    );
  }

  private tell(plan: PrepaidPlanCard | undefined, caption: string): void {
    this.events.tellList('m1', plan, { type: 'link', caption }, this.oneClickParameter());
  }

  private tellError(description: string): void {
    this.events.tell('error_view', {
      step: '1',
      flow: 'migra prepago | error generico',
      error_descripcion: description,
      codigo_error: '',
      ...this.oneClickParameter(),
    });
  }

  private oneClickParameter() {
    return { one_click: this.isOneClick() ? 'si' : 'no' };
  }
}
