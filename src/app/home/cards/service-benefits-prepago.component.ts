import { Component } from '@angular/core';
import { tellShown } from '../../core/analytics/load-time';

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
    tellShown('View Beneficios Widget');
  }
}
