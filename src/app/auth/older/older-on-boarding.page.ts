import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { catchError, concatMap, filter, forkJoin, of, Subscription, tap } from 'rxjs';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { LoaderGifComponent } from '../../core/start-up/loader-gif.component';
import { olderSignIn } from '../../core/start-up/noted-settings';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { StatusBar } from '../../platform/status-bar';
import { TutorialSlide } from '../../shared/slider/tutorial-slide';
import { LoginOption, OnBoardingContentService } from '../on-boarding-content.service';
import { WelcomeComponent } from '../on-boarding/welcome.component';

/** Analytics events of the links. The first row whose word is in the title, in lower case, counts. */
const OPTION_EVENTS: readonly (readonly [word: string, event: string])[] = [
  ['pedido', 'Traza_Pedido_Onboarding_Click'],
  ['averías', 'Traza_Averia_Onboarding_Click'],
  ['recibos', 'Consulta_Recibo_Onboarding_Click'],
  ['recargas', 'Recargas_Onboarding_Click'],
  ['contratar', 'Contratar_Onboarding_Click'],
  ['red', 'Red_FO_Onboarding_Click'],
  ['t&c', 'T&C_Onboarding_Click'],
];

/** First page of the former sign-in: a button to sign in, the terms, and shortcuts. */
@Component({
  selector: 'app-on-boarding',
  imports: [IonButton, LoaderGifComponent, WelcomeComponent],
  template: `
    @if (cargando()) {
      <app-loader-gif />
    } @else {
      <app-welcome
        picture="assets/img/onboarding/bienvenida_completa.svg"
        [options]="optionList()"
        (picked)="goTo($event.title, $event.link)"
      >
        <p>
          Al ingresar has leído y aceptas nuestros
          <button class="mz-link" (click)="goTo('t&c')">términos y condiciones</button>, y política
          de privacidad
        </p>
        <div class="mz-actions">
          <ion-button (click)="login()">Ingresar</ion-button>
        </div>
      </app-welcome>
    }
  `,
  styles: `
    p {
      padding: var(--mz-4) var(--mz-4) 0;
      font: var(--mz-small);
      color: var(--mz-text-soft);
      text-align: center;
    }
  `,
  host: { class: 'ion-page' },
})
export class OlderOnBoardingPage {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly startUp = inject(StartUpService);
  private readonly content = inject(OnBoardingContentService);
  private readonly links = inject(LinkOpenerService);
  private readonly hostedPages = inject(HostedPageService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly cargando = signal(true);
  protected readonly optionList = signal<LoginOption[]>([]);

  constructor() {
    void inject(StatusBar).set('light', '#019DF4');
    void this.analytics.report({
      product: null,
      swrve: 'onboarding_pantalla',
      gtm: ['onboarding', 'view', 'home onboarding'],
      firebasePlain: 'View_Home_Onboarding',
    });
    whileInView(() => this.getOptionsAndSteps());
  }

  protected async login(): Promise<void> {
    await this.analytics.report({
      product: null,
      swrve: 'onboarding_botón',
      gtm: ['onboarding', 'click', 'ingresar'],
    });
    void this.analytics.report({ firebasePlain: 'Ingresar_Onboarding_Click' });
    if (olderSignIn(this.storage) === 'login') {
      await this.router.navigateByUrl('/auth/login', { replaceUrl: true });
    } else {
      void this.analytics.report({ click: ['Empezar ahora', 'BUTTON'] });
      this.startUp.open();
    }
  }

  protected async goTo(title: string, link = ''): Promise<void> {
    const name = title.toLowerCase();
    await this.analytics.report({ product: null, gtm: ['onboarding', 'click', name] });
    void this.analytics.report({
      firebasePlain: OPTION_EVENTS.find(([word]) => name.includes(word))?.[1] ?? '',
    });
    if (title !== 't&c') return this.links.open(link);
    await this.hostedPages.open('/auth/on-boarding/terminos&condiciones', {
      title: 'Términos y condiciones',
      url: links.termsOfOnBoarding,
    });
  }

  /** Loads shortcuts and tutorial. Without them the customer can still sign in. */
  private getOptionsAndSteps(): Subscription {
    return forkJoin([this.content.getOptions(), this.content.getSteps()])
      .pipe(
        catchError(() => of<[LoginOption[], TutorialSlide[]]>([[], []])),
        tap(([options]) => {
          this.optionList.set(options);
          this.cargando.set(false);
        }),
        filter(() => this.content.isTutorialDue()),
        concatMap(([, steps]) => this.content.offerTutorial(steps)),
      )
      .subscribe();
  }
}
