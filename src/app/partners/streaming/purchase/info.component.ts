import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { scanGate } from '../../../auth/scan-gate';
import { MainRoutes } from '../../../core/constants/main-routes';
import { StoreRoutes } from '../../../core/constants/routes';
import { ContentService } from '../../../core/content.service';
import { whileInView } from '../../../core/in-view';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { TermsService } from '../../../core/terms.service';
import { TermsBoxComponent } from '../../../shared/inputs/terms-box.component';
import { UpdateNoticeComponent } from '../../update-notice.component';
import { accountQueryStep } from '../account/account-query-step';
import { addOnCancellation } from '../add-on-cancellation';
import { soles } from '../offer-texts';
import { InternetPlanComponent } from '../internet-plan.component';
import { streamingQuestions } from '../questions';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { getTypeOfProduct } from '../streaming-line';
import { isOneSession, STREAMING_LOGO, StreamingOffer } from '../streaming-offer';
import { StreamingService } from '../streaming.service';

/** What the operator shows of a kind of offer. */
interface Background {
  bgColor?: string;
  bannerUrl?: string;
  liveChannelsQuantity?: string | number;
  devicesQuantity?: string | number;
  sessionsQuantity?: string | number;
  imgUrlBenefit?: string;
}

/** Lines that an adviser gives a further session. */
const HAS_MORE = ['PLUS', 'PLUS1'];

/** What the offer includes. From here the customer buys it or, where the line holds it, registers for it. */
@Component({
  selector: 'app-zunfo-info',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    TermsBoxComponent,
    InternetPlanComponent,
    UpdateNoticeComponent,
  ],
  templateUrl: './info.component.html',
  styleUrl: './info.component.scss',
  host: { '[style.--ion-background-color]': 'isDitto() ? null : background().bgColor' },
})
export class ZunfoInfoComponent implements OnInit {
  readonly offer = input.required<StreamingOffer>();
  /** The line holds the service, and nobody is registered for it. */
  readonly isDitto = input(false);
  /** The customer has just proved who he is, and goes on where he was. */
  readonly isChecked = input(false);
  /** Until the operator's systems know the last purchase: which session it was. */
  readonly stopper = input<'free' | 'paid' | null>(null);
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly terms = inject(TermsService);
  private readonly content = inject(ContentService);
  private readonly streamingService = inject(StreamingService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly destroyRef = inject(DestroyRef);
  private readonly queryAccount = accountQueryStep();
  private readonly product = inject(ProductService).selectedProduct.current!;
  protected readonly gate = scanGate('zunfo');
  protected readonly logo = STREAMING_LOGO;
  protected readonly isOneSession = isOneSession;
  protected readonly line = getTypeOfProduct(this.product);
  protected readonly cancellation = addOnCancellation();
  protected readonly openQuestions = streamingQuestions();

  /** It is ticked at first: the customer has to untick it to refuse. */
  protected readonly checkActived = signal(true);
  private readonly backgrounds = signal<Readonly<Record<string, Background>>>({});
  protected readonly background = computed((): Background => {
    const { typeOffer = '', additionalData } = this.offer();
    // only cards of the store name it themselves
    const own = additionalData?.find(({ key }) => key === 'streamingSpecificType')?.value;
    const type = typeOffer || (own ?? '');
    const found = this.backgrounds()[type] ?? {};
    // whoever has the partner's video needs no word of it
    return type === 'ZUNFO_MAX' && this.product.hasBO ? { ...found, imgUrlBenefit: '' } : found;
  });
  protected readonly screens = computed(() => {
    const { sessionsQuantity: count } = this.background();
    if (!count) return '';
    return Number(count) === 1 ? '1 pantalla' : `${count} pantallas`;
  });

  constructor() {
    whileInView(() =>
      this.content
        .getStorage<Readonly<Record<string, Background>> | null>(0, 'ZUNFO_BACKGROUND')
        .subscribe({
          next: (backgrounds) => this.backgrounds.set(backgrounds ?? {}),
          error: () => undefined, // the offer shows without them
        }),
    );
    // a check that was passed is an answer to a tap before it
    afterNextRender(() => {
      if (this.isChecked()) this.goOn();
    });
  }

  ngOnInit(): void {
    this.log('view_p2_zelkoranapp');
    this.tell('pageview', 'view', 'p2_zelkoranapp');
  }

  protected buyLabel(): string {
    const { isBenefits, mount, duration, productPriceWithTax } = this.offer();
    if (isBenefits) return 'Activar mi beneficio';
    if (mount) return `Comprar ${mount} x${duration}`;
    return `Comprar ${soles(productPriceWithTax).replace('/', '/ ')} al mes`;
  }

  /** Waits for the answer about the scan, however fast the tap. */
  protected onNavigate(): void {
    if (this.gate.isPending()) return;
    if (this.gate.isOutdated()) return this.update();
    const { isBenefits } = this.offer();
    if (this.isDitto()) {
      this.log('click_registro_p2_zelkoranapp');
      this.tell('zelkoran app', 'click', 'registro p2');
    } else {
      if (!isBenefits && this.hasMoreSessions()) return this.openAdviser();
      const label = isBenefits ? 'continuar' : 'comprar';
      this.log(`click_${label}_p2_zelkoranapp`);
      this.tell('zelkoran app', 'click', `${label} p2`);
    }
    this.gate
      .needsScan()
      .subscribe((needsScan) => (needsScan ? this.validateBiometric() : this.goOn()));
  }

  protected tick(isTicked: boolean): void {
    this.log('click_tyc_zelkoranapp_p2');
    if (isTicked) this.openTerms('tyc');
    this.checkActived.set(isTicked);
  }

  /** The answer comes while this page is hidden. */
  protected openTerms(kind: 'politica' | 'tyc'): void {
    this.log('click');
    if (kind === 'tyc') this.tell('zelkoran app', 'click', 't&c');
    this.terms
      .ask()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isAccepted }) => this.checkActived.set(isAccepted));
    void this.router.navigate([`/${MainRoutes.store}`, StoreRoutes.contract, `${kind}-zunfo`]);
  }

  protected goToQuestions(): void {
    this.log('click_zelkoran_app_preguntas');
    this.tell('zelkoran app', 'click', 'preguntas frecuentes p2');
    this.openQuestions?.(this.offer());
  }

  protected navigateToRegulatory(): void {
    this.log('click_dar_baja-_detalle');
    this.tell('zelkoran app', 'click', 'dar de baja-detalle');
    this.cancellation?.();
  }

  private goOn(): void {
    if (!this.isDitto()) return this.stepperEvent.emit('buy');
    this.log('view_spinner_p2_zelkoranapp');
    const start = performance.now();
    this.queryAccount(
      this.offer(),
      (event) => this.stepperEvent.emit(event),
      () =>
        this.log('time_p2_zelkoranapp', {
          origen: 'p2',
          tiempo_carga: Math.round(performance.now() - start),
        }),
    );
  }

  private update(): void {
    this.log('click_registro_actualizar_app');
    this.tell('zelkoran app', 'click', 'actualizar app');
    this.gate.openAppStore();
  }

  private hasMoreSessions(): boolean {
    const { hasZunfo, zunfo = [] } = this.product;
    const labels = zunfo.map(({ svaLabel = '' }) => svaLabel.toUpperCase());
    return this.line === 'TV' && hasZunfo && labels.some((label) => HAS_MORE.includes(label));
  }

  private openAdviser(): void {
    void this.replaceWith('/intranet/store/streaming-gowp');
  }

  private validateBiometric(): void {
    const purpose = this.offer().isBenefits ? 'activar tu beneficio' : 'comprar';
    this.storage.setData(
      'BiometricTitle',
      this.isDitto()
        ? 'Vamos a comprobar tu identidad'
        : `Para ${purpose} necesitamos validar tu identidad`,
    );
    this.streamingService.awaitsCheck = this.offer();
    void this.replaceWith('/intranet/biometry/zunfo/zunfo_info');
  }

  private replaceWith(address: string): Promise<boolean> {
    return this.nav.navigateForward(address, { replaceUrl: true });
  }

  private log(event: string, more?: object): void {
    this.analytics.log(event, this.offer(), { ...more, isDitto: this.isDitto() });
  }

  private tell(category: string, action: string, label: string): void {
    this.analytics.tell([category, action, label], this.offer());
  }
}
