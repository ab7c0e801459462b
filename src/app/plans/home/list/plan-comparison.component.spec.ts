import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { NOTHING_PENDING } from '../../postpaid/database-plan';
import { PlanComparisonComponent } from './plan-comparison.component';

it.each([
  { name: 'an offer of the store', origin: 'motor', components: ['broadband'], shows: false },
  {
    name: 'an offer of the store with television',
    origin: 'motor',
    components: ['broadband', 'cableTv'],
    shows: true,
  },
  { name: 'a regulated plan', origin: undefined, components: ['broadband'], shows: true },
] as const)('shows the gift of $name: $shows', async ({ origin, components, shows }) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: ModalController, useValue: {} }],
  });
  const comparison = TestBed.createComponent(PlanComparisonComponent);
  const offer: CatalogueOffer = {
    origin,
    components,
    bonos: [{ bonoDataSpeed: '200 Mbps', bonoDuration: 2 }],
  };
  comparison.componentRef.setInput('product', { productID: 14 });
  comparison.componentRef.setInput('offer', offer);
  comparison.componentRef.setInput('verdict', NOTHING_PENDING);
  await comparison.whenStable();
  const { textContent } = comparison.nativeElement as HTMLElement;
  expect(textContent.includes('¡200 Mbps x 2 meses!')).toBe(shows);
});
