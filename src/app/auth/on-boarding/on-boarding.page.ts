import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import {
  catchError,
  concatMap,
  filter,
  forkJoin,
  from,
  map,
  of,
  Subscription,
  take,
  tap,
  throwError,
  toArray,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { ModalService } from '../../core/modal/modal.service';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { StatusBar } from '../../platform/status-bar';
import { preloadImage } from '../../shared/preload-image';
import { TutorialSlide } from '../../shared/slider/tutorial-slide';
import { AuthToBeService } from '../auth-to-be.service';

/** A shortcut that works without signing in. */
interface LoginOption {
  img: string;
  title: string;
  link: string;
  status: boolean;
  order: number;
}

/** The first one that the lower-cased title contains gives a shortcut's event its name. */
const OPTION_EVENTS: readonly (readonly [word: string, event: string])[] = [
  ['pedido', 'click_pantalla_inicio_traza_pedido'],
  ['averías', 'click_pantalla_inicio_traza_averia'],
  ['recibos', 'click_pantalla_inicio_consulta_recibo'],
  ['recargas', 'click_pantalla_inicio_recargas'],
  ['contratar', 'click_pantalla_inicio_contratar'],
  ['red', 'click_pantalla_inicio_red_FO'],
  ['t&c', 'click_pantalla_inicio_T&C'],
];

const OPTIONS = 6;
const SLIDES = 4;

const shown = <T extends { status: boolean; order: number }>(entries: T[]) =>
  entries.filter(({ status }) => status).sort((one, other) => one.order - other.order);

/** Welcomes who is not signed in: two ways in, and shortcuts. The first time it shows the tutorial. */
@Component({
  selector: 'app-on-boarding',
  imports: [IonButton, IonContent],
  templateUrl: './on-boarding.page.html',
  styleUrl: './on-boarding.page.scss',
  host: { class: 'ion-page' },
})
export class OnBoardingPage {
  private readonly router = inject(Router);
  private readonly modals = inject(ModalOpenerService);
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly links = inject(LinkOpenerService);
  private readonly productService = inject(ProductService);
  private readonly modalService = inject(ModalService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly swrveService = inject(SwrveService);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  protected readonly optionList = signal<LoginOption[]>([]);
  protected readonly image = signal('assets/img/onboarding/background.svg');

  constructor() {
    void inject(StatusBar).set('light', '#019DF4');
    this.swrveService.event('onboarding_pantalla');
    void this.gtmService.pushGTM('onboarding', 'view', 'home onboarding');
    this.firebaseAnalytics.logFirebaseEvent('View_Home_Inicio');
    inject(ExternalSpinnerService).hideExternalSpinner$();
    whileInView(() => this.getOptionsAndSteps());
  }

  protected login(): void {
    this.swrveService.event('onboarding_botón');
    void this.gtmService.pushGTM('onboarding', 'click', 'ingresar');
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
    this.modalService.setExternalUrl({
      title: 'Términos y condiciones',
      url: environment.links.termsOfOnBoarding,
    });
    void this.router.navigateByUrl('/auth/on-boarding/terminos&condiciones');
  }

  private enter(event: string, income: 'login' | 'register'): void {
    this.firebaseAnalytics.logFirebaseEvent(event);
    void this.router.navigateByUrl(`/auth-tobe/type-client/${income}`, { replaceUrl: true });
  }

  /** Without the content files both ways in still work. */
  private getOptionsAndSteps(): Subscription {
    const none = () => of([]);
    void preloadImage(environment.links.welcomePicture, null).then(
      (picture) => picture && this.image.set(picture),
    );
    return forkJoin([
      this.productService.getStorage<LoginOption[]>(0, 'OPTIONS_ONBOARDING').pipe(catchError(none)),
      this.productService.getStorage<TutorialSlide[]>(0, 'STEPS_ONBOARDING').pipe(catchError(none)),
    ])
      .pipe(
        tap(([options]) => this.optionList.set(shown(options.slice(0, OPTIONS)))),
        filter(() => this.storage.getData('IS_ONBOARDING_SHOWED') !== 'true'),
        concatMap(([, steps]) => from(shown(steps))),
        concatMap((slide) => this.withPicture(slide)),
        toArray(),
        catchError(none),
        // start-up may still be asking for permissions
        concatMap((slides) =>
          this.modalService.isProminentModalDidDismiss().pipe(
            filter((isDone) => isDone && slides.length > 0),
            take(1),
            map(() => slides),
          ),
        ),
      )
      .subscribe((slides) => void this.openOnboarding(slides.slice(0, SLIDES)));
  }

  /** The slide with the app's own picture where the content store has lost its. */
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

  private async openOnboarding(steps: TutorialSlide[]): Promise<void> {
    const { SliderInfoComponent } = await import('../../shared/slider/slider-info.component');
    this.storage.setData('IS_ONBOARDING_SHOWED', 'true');
    await this.modals.open('Bienvenida', SliderInfoComponent, {
      steps,
      firebaseTitle: 'onboarding',
    });
  }
}
