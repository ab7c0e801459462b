import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../../core/constants/main-routes';
import { ContentService } from '../../../core/content.service';
import { whileInView } from '../../../core/in-view';
import { ProductService } from '../../../core/products/product.service';
import { termsOpener } from '../../../core/terms.service';
import { TermsBoxComponent } from '../../../shared/inputs/terms-box.component';
import { UpdateNoticeComponent } from '../../update-notice.component';
import { soles } from '../offer-texts';
import { ZunfoStepEvent } from '../step-events';
import { getTypeOfProduct } from '../streaming-line';
import { StreamingOffer } from '../streaming-offer';
import { firstStep } from './first-step';

/** Colours and pictures that the operator has for a kind of offer. */
interface Background {
  bgColor?: string;
  bannerUrl?: string;
  liveChannelsQuantity?: string | number;
  devicesQuantity?: string | number;
  sessionsQuantity?: string | number;
  imgUrlBenefit?: string;
}

/** Labels of the services to which only an adviser adds another session. */
const EXTENDED_BY_ADVISER = ['PLUS', 'PLUS1'];

/** Shows what the offer includes, and lets the customer buy it. */
@Component({
  selector: 'app-zunfo-info',
  imports: [IonButton, IonContent, IonFooter, TermsBoxComponent, UpdateNoticeComponent],
  templateUrl: './info.component.html',
  styleUrl: './info.component.scss',
  host: { '[style.--ion-background-color]': 'background().bgColor' },
})
export class ZunfoInfoComponent {
  readonly offer = input.required<StreamingOffer>();
  /** True when the customer comes back from the identity check. */
  readonly isChecked = input(false);
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly nav = inject(NavController);
  private readonly content = inject(ContentService);
  private readonly product = inject(ProductService).selectedProduct.current!;
  protected readonly step = firstStep({
    offer: this.offer,
    isChecked: this.isChecked,
    isDitto: false,
    goOn: () => this.stepperEvent.emit('buy'),
  });
  protected readonly gate = this.step.gate;

  /** State of the box, which is ticked at first: the customer has to untick it to refuse. */
  protected readonly checkActived = signal(true);
  private readonly askTerms = termsOpener(({ isAccepted }) => this.checkActived.set(isAccepted));
  private readonly backgrounds = signal<Readonly<Record<string, Background>>>({});
  protected readonly background = computed((): Background => {
    const { typeOffer: type = '' } = this.offer();
    const found = this.backgrounds()[type] ?? {};
    // no advertising of the partner's video for a line that has it
    return type === 'ZUNFO_MAX' && this.product.hasBO ? { ...found, imgUrlBenefit: '' } : found;
  });
  protected readonly screens = computed(() => {
    const { sessionsQuantity: count } = this.background();
    if (!count) return '';
    return Number(count) === 1 ? '1 pantalla' : `${count} pantallas`;
  });

  protected readonly regularPrice = computed(
    () => `${soles(this.offer().productPriceWithTax).replace('/', '/ ')} al mes`,
  );

  constructor() {
    whileInView(() =>
      this.content
        .getStorage<Readonly<Record<string, Background>> | null>(0, 'ZUNFO_BACKGROUND')
        .subscribe({
          next: (backgrounds) => this.backgrounds.set(backgrounds ?? {}),
          error: () => undefined, // the offer shows without these pictures
        }),
    );
  }

  protected buyLabel(): string {
    const { isBenefits, mount, duration } = this.offer();
    if (isBenefits) return 'Activar mi beneficio';
    return `Comprar ${mount ? `${mount} x${duration}` : this.regularPrice()}`;
  }

  /** Goes on after a tap, once it is known whether a face scan is needed. */
  protected onNavigate(): void {
    if (this.gate.isPending()) return;
    const { isBenefits } = this.offer();
    if (!isBenefits && this.needsAdviser()) return this.openAdviser();
    const label = isBenefits ? 'continuar' : 'comprar';
    this.step.report(`click_${label}_p2_zelkoranapp`, 'zelkoran app', 'click', `${label} p2`);
    const purpose = isBenefits ? 'activar tu beneficio' : 'comprar';
    this.step.prove(`Para ${purpose} necesitamos validar tu identidad`);
  }

  protected tick(isTicked: boolean): void {
    this.step.log('click_tyc_zelkoranapp_p2');
    if (isTicked) this.openTerms('tyc');
    this.checkActived.set(isTicked);
  }

  protected openTerms(kind: 'politica' | 'tyc'): void {
    this.step.log('click');
    if (kind === 'tyc') this.step.tell('zelkoran app', 'click', 't&c');
    this.askTerms(`/${MainRoutes.store}/store-contract/${kind}-zunfo`);
  }

  private needsAdviser(): boolean {
    const { hasZunfo, zunfo = [] } = this.product;
    const labels = zunfo.map(({ svaLabel = '' }) => svaLabel.toUpperCase());
    return (
      getTypeOfProduct(this.product) === 'TV' &&
      hasZunfo &&
      labels.some((label) => EXTENDED_BY_ADVISER.includes(label))
    );
  }

  private openAdviser(): void {
    void this.nav.navigateForward('/intranet/store/streaming-gowp', { replaceUrl: true });
  }
}
