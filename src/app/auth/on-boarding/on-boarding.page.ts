import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import {
  catchError,
  concatMap,
  filter,
  forkJoin,
  from,
  map,
  of,
  Subscription,
  tap,
  throwError,
  toArray,
} from 'rxjs';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StatusBar } from '../../platform/status-bar';
import { preloadImage } from '../../shared/preload-image';
import { TutorialSlide } from '../../shared/slider/tutorial-slide';
import { AuthToBeService } from '../auth-to-be.service';
import { LoginOption, OnBoardingContentService } from '../on-boarding-content.service';
import { WelcomeComponent } from './welcome.component';

/** Analytics events of the shortcuts. The first row whose word is in the title, in lower case, counts. */
const OPTION_EVENTS: readonly (readonly [word: string, event: string])[] = [
  ['pedido', 'click_pantalla_inicio_traza_pedido'],
  ['averías', 'click_pantalla_inicio_traza_averia'],
  ['recibos', 'click_pantalla_inicio_consulta_recibo'],
  ['recargas', 'click_pantalla_inicio_recargas'],
  ['contratar', 'click_pantalla_inicio_contratar'],
  ['red', 'click_pantalla_inicio_red_FO'],
  ['t&c', 'click_pantalla_inicio_T&C'],
];

/** First page without a session: ways to sign in and to register, shortcuts, and once the tutorial. */
@Component({
  selector: 'app-on-boarding',
  imports: [IonButton, WelcomeComponent],
  template: `
    <app-welcome [picture]="image()" [options]="optionList()" (picked)="goTo($event)">
      <div class="mz-actions">
        <ion-button (click)="register()">Registrarme</ion-button>
        <ion-button fill="outline" (click)="login()">Iniciar Sesión</ion-button>
      </div>
    </app-welcome>
  `,
  host: { class: 'ion-page' },
})
export class OnBoardingPage {
  private readonly router = inject(Router);
  private readonly http = inject(HttpClient);
  private readonly content = inject(OnBoardingContentService);
  private readonly links = inject(LinkOpenerService);
  private readonly hostedPages = inject(HostedPageService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly optionList = signal<LoginOption[]>([]);
  protected readonly image = signal('assets/img/onboarding/background.svg');

  constructor() {
    void inject(StatusBar).set('light', '#019DF4');
    void this.analytics.report({
      product: null,
      swrve: 'onboarding_pantalla',
      gtm: ['onboarding', 'view', 'home onboarding'],
      firebasePlain: 'View_Home_Inicio',
    });
    inject(ExternalSpinnerService).hideExternalSpinner$();
    whileInView(() => this.getOptionsAndSteps());
  }

  protected login(): void {
    void this.analytics.report({
      product: null,
      swrve: 'onboarding_botón',
      gtm: ['onboarding', 'click', 'ingresar'],
    });
    this.enter('iniciar_sesion_Inicio_click', 'login');
  }

  protected register(): void {
    this.enter('registrarme_Inicio_click', 'register');
  }

  protected goTo({ title, link }: LoginOption): void {
    const name = title.toLowerCase();
    const event = OPTION_EVENTS.find(([word]) => name.includes(word))?.[1] ?? '';
    this.authToBeService.setValuesFirebaseService(event);
    if (name !== 't&c') return this.links.open(link);
    void this.hostedPages.open('/auth/on-boarding/terminos&condiciones', {
      title: 'Términos y condiciones',
      url: links.termsOfOnBoarding,
    });
  }

  private enter(event: string, income: 'login' | 'register'): void {
    void this.analytics.report({ firebasePlain: event });
    void this.router.navigateByUrl(`/auth-tobe/type-client/${income}`, { replaceUrl: true });
  }

  /** Loads shortcuts and tutorial. Without them the customer can still sign in or register. */
  private getOptionsAndSteps(): Subscription {
    const none = () => of([]);
    void preloadImage(links.welcomePicture, null).then(
      (picture) => picture && this.image.set(picture),
    );
    return forkJoin([
      this.content.getOptions().pipe(catchError(none)),
      this.content.getSteps().pipe(catchError(none)),
    ])
      .pipe(
        tap(([options]) => this.optionList.set(options)),
        filter(() => this.content.isTutorialDue()),
        concatMap(([, steps]) => from(steps)),
        concatMap((slide) => this.withPicture(slide)),
        toArray(),
        catchError(none),
        concatMap((slides) => this.content.offerTutorial(slides)),
      )
      .subscribe();
  }

  /** Gives a slide a picture of the app when its own is missing in the content store. */
  private withPicture(slide: TutorialSlide) {
    return this.http.head(slide.img).pipe(
      map(() => slide),
      catchError((error: HttpErrorResponse) => {
        if (!error.status) return throwError(() => error);
        const img = 'assets/img/onboarding/ZelkoranOnboardingDefault.svg';
        return of(error.status === 404 ? { ...slide, img } : slide);
      }),
    );
  }
}
