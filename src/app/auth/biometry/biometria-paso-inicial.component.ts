import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { defer, finalize, lastValueFrom, takeUntil } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { pageLeft } from '../../core/in-view';
import { ModalOpenerService, SHEET } from '../../core/modal/modal-opener.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { TutorialSlide } from '../../shared/slider/tutorial-slide';
import { BiometricValidationService } from '../biometric-validation.service';
import { BiometriaModalComponent } from './biometria-modal.component';
import { reasonOfCheck } from './check-notes';
import { CheckTipsComponent, TIPS_BEFORE_SCAN } from './check-tips.component';

const TUTORIAL_SHOWN = 'biometryTutorialShowed';
const aditionalInfo = 'Para activar tu beneficio validaremos tu identidad';
const STEPS: readonly TutorialSlide[] = [
  {
    order: 1,
    img: 'assets/icon/svg/biometria/tutorial-facial.png',
    title: 'Posiciona tu celular al frente de tu rostro',
    description:
      'Mantén la cámara a nivel de tu rostro, evita contraluz, sombras, gestos y objetos que te cubran la cara.',
    aditionalInfo,
    status: true,
  },
  {
    order: 2,
    img: 'assets/icon/svg/biometria/tutorial-dni.png',
    title: 'Apoya tu documento en una mesa o superficie plana',
    description:
      'No sostengas el documento, quita protectores, evita reflejos, contraluz, asegúrate de que encaje en el recuadro.',
    aditionalInfo,
    status: true,
  },
];

/** Gives tips for the scan, and starts it. */
@Component({
  selector: 'app-biometria-paso-inicial',
  imports: [CheckTipsComponent, HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Validar identidad" [backTo]="home" />
    <ion-content>
      <main class="mz-page">
        <img class="mz-picture" src="assets/icon/svg/biometria/biometria_inicial.png" alt="" />
        <h1 class="mz-display">{{ title }}</h1>
        <p class="mz-lead">Algunos consejos antes de iniciar:</p>
        <app-check-tips [tips]="tips" />
        <p class="more">
          <button class="mz-link" (click)="explain()">¿Por qué hacemos esto?</button>
          <button class="mz-link" (click)="openTutorial()">Ver tutorial</button>
        </p>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!readyToScan() || disableButton()" (click)="start()">
          Validar identidad
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    h1 {
      white-space: pre-line;
    }

    .mz-picture {
      width: clamp(72px, 66vh - 350px, 264px);
    }

    .more {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 0 var(--mz-5);
    }

    .mz-link {
      min-height: var(--mz-target);
    }
  `,
})
export class BiometriaPasoInicialComponent {
  readonly readyToScan = input.required<boolean>();
  readonly disableButton = input.required<boolean>();
  readonly iniciarBiometria = output();

  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly biometriaService = inject(BiometricValidationService);
  private readonly left = pageLeft();

  protected readonly home = MainRoutes.home;
  protected readonly tips = TIPS_BEFORE_SCAN;
  /** Reason for the check: the one that the offer gave, or a general one. */
  protected readonly title =
    reasonOfCheck(this.storage) ?? 'Para activar tu beneficio\nvalidaremos tu identidad';

  /** Starts the scan. Before the first scan on this phone, the customer has to read the tutorial to its end. */
  protected async start(): Promise<void> {
    const isSeen = this.storage.getConfigComponentsData(TUTORIAL_SHOWN) === true;
    if (!isSeen && !(await this.firstTutorial())) return;
    this.biometriaService.logEvent('bio_validar_click');
    this.iniciarBiometria.emit();
  }

  protected explain(): void {
    void this.modals.open('¿Por qué hacemos esto?', BiometriaModalComponent, {}, SHEET);
  }

  /** Shows the tutorial; true when the customer has read it to its end. */
  protected async openTutorial(): Promise<boolean> {
    const { SliderInfoComponent } = await import('../../shared/slider/slider-info.component');
    const slides = { steps: STEPS, showOmitir: false, firebaseTitle: 'biometria' };
    const modal = await this.modals.open('Tutorial', SliderInfoComponent, slides);
    const { role } = await modal.onDidDismiss();
    if (role) return false; // left with the phone's back key, or by a link
    this.storage.setConfigComponentsData(TUTORIAL_SHOWN, true);
    return true;
  }

  /** As `openTutorial`, but false when the customer has left the page. The scan then shows a spinner of its own. */
  private firstTutorial(): Promise<boolean> {
    const tutorial$ = defer(() => {
      this.spinner.showExternalSpinner$({ text: 'Cargando...' });
      return this.openTutorial();
    }).pipe(
      takeUntil(this.left),
      finalize(() => this.spinner.hideExternalSpinner$()),
    );
    return lastValueFrom(tutorial$, { defaultValue: false });
  }
}
