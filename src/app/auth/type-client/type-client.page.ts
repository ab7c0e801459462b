import { Component, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { StorageService } from '../../core/storage/storage.service';
import { StatusBar } from '../../platform/status-bar';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { AuthAccess } from '../sign-in-records';
import { takeReturnToPassword } from '../return-to-password';

/** Asks whether the customer owns products, or uses a line that somebody else owns. */
@Component({
  selector: 'app-type-client',
  imports: [BackBarComponent, IonButton, IonContent, IonFooter],
  templateUrl: './type-client.page.html',
  styleUrl: './type-client.page.scss',
  host: { class: 'ion-page mz-plain' },
})
export class TypeClientPage implements OnInit {
  readonly type_income = input.required<'login' | 'register'>();

  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly options = [
    {
      access: 'owner',
      icon: 'assets/icon/auth-tobe/all-products.svg',
      title: 'Todos mis productos',
      subTitle: 'Gestiona todos tus productos y beneficios como titular',
      event: 'todos_mis_productos_login_click',
    },
    {
      access: 'user',
      icon: 'assets/icon/auth-tobe/mobile-only.svg',
      title: 'Solo con mi móvil',
      subTitle: 'Podrás ver y gestionar solo una línea móvil',
      event: 'solo_movil_login_click',
    },
  ] as const;

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
  }

  ngOnInit(): void {
    const isLogin = this.type_income() === 'login';
    void this.analytics.report({
      firebasePlain: isLogin ? 'View_Home_Login' : 'View_Home_Registro',
    });
  }

  protected choose(access: AuthAccess, event: string): void {
    if (this.type_income() === 'login') this.forgetReturn(access);
    void this.analytics.report({ firebasePlain: event });
    this.open(`${this.type_income()}/${access}`);
  }

  protected register(): void {
    void this.analytics.report({ firebasePlain: 'no_tengo_cuenta_click' });
    this.open('type-client/register');
  }

  protected back(): void {
    void this.router.navigateByUrl(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  /** Lets the sign-in start at its first step, even if it was left at a later one. The failures counted so far stay. */
  private forgetReturn(access: AuthAccess): void {
    takeReturnToPassword(this.storage);
    if (this.authToBeService.attempts('login', 'owner').current?.deleteOnExit)
      this.authToBeService.removeValidatesStepsAndValuesByFlow('login', 'owner');
    this.authToBeService.updateStepWhenValidatingCaptcha(access, 'login', 1);
  }

  private open(page: string): void {
    void this.router.navigate([`${authRoutes.login}/${page}`], {
      queryParams: { stepOrigin: 1 },
      replaceUrl: true,
    });
  }
}
