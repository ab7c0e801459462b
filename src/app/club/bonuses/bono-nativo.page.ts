import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { termsOpener } from '../../core/terms.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { BonoItem } from '../bonus-records';
import { BonoNativoCardBenefitComponent } from './bono-nativo-card-benefit.component';
import { BonusOffer, REASONS } from './bonus-offer';
import { BonusResultName } from './bonus-results';

const GIGABYTES = {
  title: '¡Por ser parte de la familia Zelkoran, te premiamos!',
  subtitle: 'Con un bono de GB sin costo adicional',
  logo: 'assets/img/datos_celeste.png',
};
const SPEED = {
  title: '¡Por estar al día en tus<br/>pagos!',
  subtitle: 'Aumenta tu velocidad de internet a:',
  logo: 'assets/img/icono_internet_azul.png',
};

/** Offers the bonus of a postpaid line, a home or a line of the bundle. */
@Component({
  selector: 'app-bono-nativo',
  imports: [
    BonoNativoCardBenefitComponent,
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    TermsBoxComponent,
  ],
  templateUrl: './bono-nativo.page.html',
  styleUrl: './bono-nativo.page.scss',
  host: { class: 'ion-page' },
})
export class BonoNativoComponent extends BonusOffer {
  private readonly selectedProduct = inject(ProductService).selectedProduct;

  protected readonly isPrepaid = false;
  protected readonly resultOfCode = {
    ...REASONS,
    '0': 'stp/soon',
    '1209': 'stp/later',
    '1283': 'active',
  } as const;

  protected readonly hint = 'Ingresa el correo electrónico asociado a la línea';
  protected readonly isPostpaid = computed(() => this.line()?.billingMethod === 'postpaid');
  protected readonly texts = computed(() => (this.isPostpaid() ? GIGABYTES : SPEED));
  /**
   * True when the page asks for an e-mail address. Homes get a mail about the bonus; bundles and their lines do not.
   */
  protected readonly hasEmail = computed(
    () => this.line()?.billingMethod === 'hogar' && !isBundleProduct(this.selectedProduct.current),
  );
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
  /** True once the terms are accepted for the line. */
  protected readonly isTyCAccepted = linkedSignal({
    source: this.line,
    computation: () => false,
  });
  private readonly askTerms = termsOpener(({ isAccepted }) => {
    this.isTyCAccepted.set(isAccepted);
    // reported only after a yes: a customer who just opens the terms has accepted nothing
    if (isAccepted)
      void this.analytics.report({ firebaseBasic: 'beneficios_acepto_p1_click&c_p1_click' });
  });

  protected changeValueTyC(isTicked: boolean): void {
    this.isTyCAccepted.set(isTicked);
    if (isTicked)
      void this.analytics.report({
        firebaseBasic: ['beneficios_acepto_p1_click', { tiempo_carga: '' }],
      });
  }

  protected goTyC(): void {
    void this.analytics.report({
      gtm: ['beneficios', 'click', 'terminos y condiciones'],
      firebaseBasic: 'beneficios_tyc_p1_click',
    });
    this.askTerms('/intranet/summary/benefits/tyc');
  }

  protected goConfirm(): void {
    this.redeem(this.hasEmail() ? this.email.value : '', true);
  }

  protected logo(): string {
    return this.texts().logo;
  }

  protected confirmation({ detail, description }: BonoItem): {
    page: BonusResultName;
    name: string;
  } {
    const page = this.hasEmail() ? 'confirm/mail' : 'confirm/line';
    return { page, name: detail?.detailQuantity ?? description ?? '' };
  }
}
