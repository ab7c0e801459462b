import { Component, inject, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { CALLS } from '../addresses';
import { BundlePartComponent } from '../parts/bundle-part.component';
import { WITH_PART } from '../parts/part-chosen.guard';
import { CallEventsService } from './call-events.service';

/** Whose calls a bundle's owner asks about. */
@Component({
  selector: 'app-select-jx-product-page',
  imports: [BundlePartComponent],
  template: `
    <app-bundle-part
      title="Tráfico de llamadas"
      question="¿Sobre qué producto es tu pedido?"
      (chosen)="goOn($event)"
    />
  `,
  host: { class: 'ion-page' },
})
export class CallsPartPage implements OnInit {
  private readonly router = inject(Router);
  private readonly events = inject(CallEventsService);

  ngOnInit(): void {
    this.events.view('P0 trafico de llamadas - JX');
    this.events.log('p0_JX_view');
  }

  protected goOn(line: number): void {
    this.events.click(line ? `MOVIL${line}` : 'HOGAR');
    this.events.log('p0_JX_continuar_click');
    this.events.click('continuar-p0');
    void this.router.navigate([CALLS], WITH_PART);
  }
}
