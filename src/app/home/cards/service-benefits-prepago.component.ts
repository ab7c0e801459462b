import { Component, inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';

/** Shows nothing for now. The card is kept because it counts as a service card, and reports to monitoring. */
@Component({
  selector: 'app-service-benefits-prepago',
  template: '',
  styles: `
    :host {
      display: none;
    }
  `,
})
export class ServiceBenefitsPrepagoComponent {
  constructor() {
    void inject(AnalyticsService).report({ load: ['View Beneficios Widget', 0] });
  }
}
