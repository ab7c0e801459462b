import { Component, inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { getInternetSlides } from '../diagnosis/tutorial-steps';
import { FaultTutorialComponent } from '../diagnosis/tutorial.component';
import { FaultEventsService } from '../fault-events.service';

/** Shows what a customer without internet can try alone. */
@Component({
  selector: 'app-internet-slider',
  imports: [FaultTutorialComponent, HeaderComponent],
  template: `
    <app-header title="Internet" [backTo]="back" quiet />
    <app-fault-tutorial
      [slides]="slides"
      [yes]="isFibre ? 'Si' : 'SÍ'"
      (shown)="tellStep($event)"
      (diagnose)="diagnose()"
      (worked)="answer($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class InternetSliderPage {
  private readonly events = inject(FaultEventsService);
  private readonly stepTo = stepTo();

  protected readonly back = backTo(FaultPages.internetMenu);
  protected readonly isFibre =
    inject(ProductService).selectedProduct.current?.internetTechnology === 'FTTH';
  protected readonly slides = getInternetSlides(this.isFibre);

  constructor() {
    const analytics = inject(AnalyticsService);
    whileInView(() => {
      this.tellStep(1);
      void analytics.report({ swrve: 'pantalla2_problemaservicios_internet' });
    });
  }

  protected tellStep(step: number): void {
    this.tell('View', `Paso ${step}`, `View_tutorial_internet_p${step}`);
  }

  protected diagnose(): void {
    this.tell('click', 'Diagnosticar ahora', 'diagnosticar_tutorial_internet_click');
    void this.stepTo(FaultPages.internetForm);
  }

  protected answer(hasWorked: boolean): void {
    const word = hasWorked ? 'SI' : 'NO';
    this.tell('Tutorial ¿Funcionó?', word, `${word}_funciono_tutorial_internet_click`);
    void this.stepTo(hasWorked ? FaultPages.confirmation('TUTORIAL') : FaultPages.internetForm);
  }

  private tell(action: string, label: string, event: string): void {
    const category = `Asistencia Internet${this.isFibre ? ' - GPON' : ''}`;
    this.events.tagManager(category, action, label, this.events.dimensions('internet'));
    this.events.internet(event);
  }
}
