import { Component, inject, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Subject, switchMap, take, Unsubscribable } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { HeaderComponent } from '../../shared/header/header.component';
import { CONTRACTS } from '../addresses';
import { ContractPdfService } from './contract-pdf.service';
import { isServiceContract, monitoredType, typeLabel } from './contract-summary';
import { ContractsTaggingService } from './contracts-tagging.service';
import { ContractsService } from './contracts.service';
import { PdfViewerComponent } from './pdf-viewer.component';
import { saveContract } from './save-contract';

/** Shows one contract, to read and to download. */
@Component({
  selector: 'app-view-contract-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, PdfViewerComponent],
  template: `
    <app-header title="Descargar mis contratos" [backTo]="list" quiet />
    <ion-content>
      <main class="mz-page">
        @if (pdf(); as pdf) {
          <app-pdf-viewer [pdf]="pdf" (drawn)="drawn.next()" (failed)="openError($event)" />
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!pdf()" (click)="download()">
          <img
            slot="start"
            src="assets/icon/svg/download-contracts/download-icon-white.svg"
            width="24"
            height="24"
            alt=""
          />
          Descargar PDF
        </ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class ViewContractPage implements OnInit {
  private readonly router = inject(Router);
  private readonly files = inject(ContractPdfService);
  private readonly events = inject(ContractsTaggingService);
  private readonly cover = coverBelowHeader();
  private readonly save = saveContract();
  private readonly contract = inject(ContractsService).selected()!;

  protected readonly list = `${CONTRACTS}/list`;
  protected readonly pdf = signal('');
  protected readonly drawn = new Subject<void>();

  constructor() {
    whileInView(() => (this.pdf() ? undefined : this.load()));
  }

  ngOnInit(): void {
    this.events.log('view_contrato', { tipo_contrato: typeLabel(this.contract) });
    if (isServiceContract(this.contract))
      this.events.monitor('view', 'view_contrato', monitoredType(this.contract));
  }

  protected download(): void {
    const { contract } = this;
    if (!this.pdf() || !this.save(contract, this.pdf())) return;
    this.events.log('view_contrato_descargar_click', { tipo_contrato: typeLabel(contract) });
    this.events.monitor('click', 'view_contrato_descargar_click', monitoredType(contract));
    if (!isServiceContract(contract))
      this.events.click('descargar contrato', { dimension9: contract.number });
  }

  /** Opens the error in place of this page: back would only fail again. */
  protected openError(error: unknown): void {
    if (!isHandled(error)) void this.router.navigate([CONTRACTS, 'error'], { replaceUrl: true });
  }

  private load(): Unsubscribable {
    const shown = this.files.read(this.contract).pipe(
      switchMap((pdf) => {
        this.pdf.set(pdf);
        return this.drawn.pipe(take(1));
      }),
    );
    return this.cover(shown).subscribe({ error: (error: unknown) => this.openError(error) });
  }
}
