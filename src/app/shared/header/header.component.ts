import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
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
import { ProductService } from '../../core/products/product.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { Phone } from '../../platform/phone';
import { ScheduleDataService } from '../schedule-data.service';
import {
  CALENDAR,
  HEADER_CONTROLS,
  HeaderControl,
  HeaderControlName,
  REFRESH,
} from './header-controls';
import { HomeHeaderComponent } from './home-header.component';
import { getOriginBack } from './origin-back';

const DEVICES = 'Mis dispositivos';

/**
 * The bar above a page's content. `<app-header title="…" />` leads one page back, or home when no page lies below. The
 * inputs change that.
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
  readonly title = input('');
  /** Picture before the title. */
  readonly image = input('');
  readonly control = input<HeaderControlName>('back');
  /**
   * Page that the control always leads to, even when another one lies below. With null the control only emits `back`.
   */
  readonly backTo = input<string | null>();
  /** Page that the control leads to when no page lies below. */
  readonly below = input<string>(MainRoutes.home);
  /** Does not report a tap that leads to `backTo`. */
  readonly quiet = input(false, { transform: booleanAttribute });
  /** Also reports a tap that leads one page back, or only emits `back`. */
  readonly reported = input(false, { transform: booleanAttribute });
  /** Shows a button after the title that starts the app again. */
  readonly refresh = input(false, { transform: booleanAttribute });
  /** Shows a calendar after the title while the bill in view can be paid by a schedule. */
  readonly calendar = input(false, { transform: booleanAttribute });
  /** The home's own bar: it greets, and shrinks while the home scrolls. */
  readonly ofHome = input(false, { transform: booleanAttribute });

  /** Emits at each tap on the control, even when the control then leads to another page. */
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

  protected readonly start = computed(() => HEADER_CONTROLS[this.control()]);
  protected readonly ends = computed(() => [
    ...(this.refresh() ? [REFRESH] : []),
    ...(this.calendar() && this.showCalendar() ? [CALENDAR] : []),
  ]);

  protected tap(control: HeaderControl): void {
    if (control === REFRESH) void this.getRefresh();
    else if (control === CALENDAR) void this.goToPP();
    else {
      this.back.emit();
      void this.leave();
    }
  }

  private async leave(): Promise<void> {
    const target = this.backTo();
    if (this.control() === 'profile') return this.gotToProfile();
    if (this.control() === 'exit') return this.phone.exitApp();
    if (target == null ? this.reported() : !this.quiet()) await this.reportBack();
    if (target === null) return;
    if (target !== undefined) this.leaveTo(target);
    else if (!(await this.onePageBack())) this.leaveTo(this.below());
  }

  private async reportBack(): Promise<void> {
    if (this.title() === DEVICES)
      return void this.analytics.report({ firebase: 'mis_dispositivos_back' });
    const product = this.productService.selectedProduct.current;
    const dimension4 = getOriginBack(this.router.url, customerType(product, true));
    await this.analytics.report({ gtm: ['header', 'click', 'regresar', { dimension4 }] });
  }

  protected async gotToProfile(): Promise<void> {
    await this.report('perfil');
    await this.router.navigateByUrl('/auth/profile');
  }

  /** Starts the app again, and asks for the products. The selected product stays selected. */
  protected async getRefresh(): Promise<void> {
    await this.report('actualizar');
    await this.startUp.begin({ asksProducts: true });
  }

  private async goToPP(): Promise<void> {
    const { SchedulePaymentService } =
      await import('../../billing/schedule-payment/schedule-payment.service');
    this.injector.get(SchedulePaymentService).open();
  }

  /** The target replaces this page, or shows again when it lies below. */
  private leaveTo(target: string): void {
    if (!target || target === '/') this.startUp.open();
    else if (target.replace(/^\//, '') === MainRoutes.home) void this.goHome();
    else void this.nav.navigateForward(target, { replaceUrl: true, animationDirection: 'back' });
  }

  private report(label: string): Promise<void> {
    return this.analytics.report({ firebase: `${label}_click`, gtm: ['header', 'click', label] });
  }
}
