import { Component, inject, input, OnInit, output } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { forgetGeneralParameters, getGeneralParameter } from '../../core/general-parameter';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { StorageService } from '../../core/storage/storage.service';
import { ResultComponent } from '../../shared/result/result.component';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { AuthUserData } from '../sign-in-records';

/** Text that the operator can change. It shows only with status 1, as does the button. */
interface Message {
  title: string;
  /** Text in markup. */
  body: string;
  footer: string;
  status: number;
}

interface Button {
  title: string;
  /** Address that the button opens; without one it leads back to the start. */
  url: string;
  status: number;
}

const MESSAGE: Message = {
  title: 'Ups!',
  body: 'No encontramos un número Zelkoran u otro número móvil que brindaste al adquirir el servicio',
  footer: '',
  status: 1,
};
const BUTTON: Button = { title: 'Volver al inicio', url: '', status: 1 };

/**
 * Says that no mobile number is known that could get a code: the customer has only home services, and has left no
 * contact.
 */
@Component({
  selector: 'app-unassociated-mobile-number',
  imports: [BackBarComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/auth-tobe/unassociated-mobile1.svg"
      [heading]="body.status === 1 ? body.title : ''"
      [lines]="body.status === 1 ? [body.body, body.footer] : []"
    >
      <app-back-bar (back)="goRedirectTo('previus-screen')" />
      @if (button.status === 1) {
        <ion-button (click)="redirectButton()">
          {{ button.title }}
          @if (viewIconWhatsapp) {
            <img slot="end" class="mz-icon" src="assets/icon/auth-tobe/arrow-out.svg" alt="" />
          }
        </ion-button>
      }
    </app-result>
  `,
})
export class UnassociatedMobileNumberComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  readonly redirectTo = output<'previus-screen'>();

  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly links = inject(LinkOpenerService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly texts = getGeneralParameter<Button, Message>(this.storage, 'SCREEN_ERROR');

  protected readonly body = this.texts?.value1 ?? MESSAGE;
  protected readonly button = this.texts?.value ?? BUTTON;
  protected readonly viewIconWhatsapp = /whatsapp/i.test(this.button.title);

  ngOnInit(): void {
    this.report('no_movil');
  }

  protected goRedirectTo(screen: 'previus-screen'): void {
    this.forgetTexts();
    this.redirectTo.emit(screen);
  }

  protected redirectButton(): void {
    if (this.button.url) this.redirectToWhatsapp();
    else this.backToTop();
    this.forgetTexts();
  }

  private backToTop(): void {
    this.report('no_movil_volver');
    void this.router.navigateByUrl(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  private redirectToWhatsapp(): void {
    this.report('no_movil_escribenos');
    this.links.open(this.button.url);
  }

  /** Removes the stored texts of the operator: they are loaded again with the next confirmed password. */
  private forgetTexts(): void {
    forgetGeneralParameters(this.storage);
  }

  private report(event: string): void {
    const { document, email } = this.dataUser();
    this.authToBeService.setValuesFirebaseService(`registro_titular_${event}`, {
      hasDimension: true,
      documento: document?.documentNumber,
      tipo_documento: document?.documentType,
      correo: email,
    });
  }
}
