import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, Injector, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { onePageBack } from '../../core/navigation/one-page-back';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { Phone, reloadApp } from '../../platform/phone';
import { ScheduleDataService } from '../schedule-data.service';
import { CALENDAR, HEADER_LAYOUTS, HeaderControl, REFRESH } from './header-layouts';
import { HomeHeaderComponent } from './home-header.component';
import { getOriginBack } from './origin-back';

const PHONE_LIST = `/${MainRoutes.assistance}/assistance-data-consumption/phone-list`;

/**
 * The bar above a page's content. `type` chooses one of the numbered layouts; a page says which,
 * the title, and where back leads. A target that is not given is the start-up page.
 */
@Component({
  selector: 'app-header',
  imports: [
    HomeHeaderComponent,
    IonButton,
    IonButtons,
    IonHeader,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
  ],
  templateUrl: './header.component.html',
  styleUrl: './header.component.scss',
})
export class HeaderComponent {
  readonly type = input<number>();
  readonly title = input('');
  /** Back stands before the title, in place of what a top page has there. */
  readonly showBack = input(false);
  /** Layouts 1, 6, 7, 9, 13 and 18 have a control before the title only with it. */
  readonly showBtn = input(false);
  readonly showRefreshAndBack = input(false);
  /** A cross in place of back. */
  readonly closeBtn = input(false);
  /** Where back leads. */
  readonly backButton = input('');
  /** Where layouts 2 and 10 lead when no page lies below. */
  readonly backRout = input('');
  /** Where back leads in layouts 6, 7 and 11, and the cross in layout 1. */
  readonly backButton2 = input('');
  /** Before the title. */
  readonly image = input('');
  /** Where back leads in layout 16, and the ticket that it adds. */
  readonly urlNavegate = input('');
  readonly ticketID = input<string | number | null>();

  /** The control before the title was tapped, whether or not it leads somewhere by itself. */
  readonly back = output();

  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly goHome = goHome();
  private readonly phone = inject(Phone);
  private readonly startUp = inject(StartUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly showCalendar = toSignal(inject(ScheduleDataService).showCalendar$);

  protected readonly layout = computed(() => HEADER_LAYOUTS[this.type() ?? -1]);
  protected readonly start = computed(() => {
    const { asked, start, top, closing } = this.layout() ?? {};
    if (!asked) return start;
    if (!this.showBtn()) return null;
    if (!this.showBack()) return top;
    return this.closeBtn() && closing !== undefined ? closing : start;
  });
  protected readonly ends = computed(() => {
    const { refresh, calendar } = this.layout() ?? {};
    const isFresh = !this.showBack() || (this.showRefreshAndBack() && this.showBtn());
    return [
      ...(refresh && isFresh ? [REFRESH] : []),
      ...(calendar && this.showCalendar() ? [CALENDAR] : []),
    ];
  });
  protected readonly icon = computed(() => {
    const isStore = this.type() === 9 && this.title() === 'Tienda';
    return isStore ? 'assets/icon/tienda_icon_2.svg' : this.image();
  });

  protected tap(control: HeaderControl): void {
    if (control === this.start()) this.back.emit();
    const { action } = control;
    if (action) void this[action]();
  }

  protected async activeBack(): Promise<void> {
    if (this.title() === 'Mis dispositivos')
      void this.analytics.report({ firebase: 'mis_dispositivos_back' });
    else {
      const product = this.productService.selectedProduct.current;
      const dimension4 = getOriginBack(this.router.url, customerType(product, true));
      await this.analytics.report({ gtm: ['header', 'click', 'regresar', { dimension4 }] });
    }
    this.leaveTo(this.backButton());
  }

  protected async pop(): Promise<void> {
    if (!(await this.onePageBack())) this.leaveTo(this.backButton() || this.backRout());
  }

  protected routerBack(): void {
    this.leaveTo(this.backButton2());
  }

  protected goBackToAverias(): void {
    this.leaveTo(this.backButton());
  }

  protected goBackGestionInicio(): void {
    const ticket = this.ticketID();
    const hasTicket = ticket && ticket !== '0';
    this.leaveTo(this.urlNavegate() + (hasTicket ? `/${ticket}` : ''));
  }

  /** A bundle's lines stand in a list between their data use and the assistance. */
  protected routerBackDataConsumption(): void {
    const isBelowList =
      isBundleProduct(this.productService.selectedProduct.current) &&
      this.router.url !== PHONE_LIST;
    this.leaveTo(isBelowList ? PHONE_LIST : MainRoutes.assistance);
  }

  protected goReturnHome(): void {
    this.leaveTo(MainRoutes.home);
  }

  protected routerHome(): void {
    this.startUp.open();
  }

  protected onExit(): void {
    this.phone.exitApp();
  }

  protected async gotToProfile(): Promise<void> {
    await this.report('perfil');
    await this.router.navigateByUrl('/auth/profile');
  }

  /** Starts the app anew, without the answers that it has kept. */
  protected async getRefresh(): Promise<void> {
    await this.report('actualizar');
    this.productService.clearInfoServices();
    reloadApp();
  }

  protected async goToPP(): Promise<void> {
    const { SchedulePaymentService } = await import('../../billing/schedule-payment.service');
    this.injector.get(SchedulePaymentService).open();
  }

  /** The target takes the place of this page, or shows again where it lies below. */
  private leaveTo(target: string): void {
    if (!target || target === '/') this.startUp.open();
    else if (target.replace(/^\//, '') === MainRoutes.home) void this.goHome();
    else void this.nav.navigateForward(target, { replaceUrl: true, animationDirection: 'back' });
  }

  private report(label: string): Promise<void> {
    return this.analytics.report({ firebase: `${label}_click`, gtm: ['header', 'click', label] });
  }
}
