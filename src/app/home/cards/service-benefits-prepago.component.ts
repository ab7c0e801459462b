import { Component, inject } from '@angular/core';
import { ObservabilityService } from '../../core/analytics/observability.service';

/** Shows nothing for now. It counts as a service card, and monitoring learns that a home has it. */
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
    inject(ObservabilityService).registerPageAction('View Beneficios Widget', 0);
  }
}
