import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { TrackingService } from '../../core/analytics/tracking.service';
import { ProductService } from '../../core/products/product.service';
import { BonoHogarComponent } from './bono-hogar.component';

it.each([
  {
    button: 'ion-button',
    happens: [
      'p1_back_migra_fo',
      'home-bonus',
      'p1_back_migra_fo_lo_quiero',
      'home-bonus-accepted',
      'closed: true',
    ],
  },
  {
    button: 'button',
    happens: [
      'p1_back_migra_fo',
      'home-bonus',
      'closed: undefined',
      'p1_back_migra_fo_cerrar',
      'goes home',
    ],
  },
])('closes with true only when the customer accepts the bonus ($button)', async (row) => {
  const happened: string[] = [];
  const note = (what: string) => happened.push(what);
  const dismiss = (data?: unknown) => Promise.resolve(note(`closed: ${String(data)}`));
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: ModalController, useValue: { dismiss } }],
  });
  vi.spyOn(TestBed.inject(NavController), 'navigateRoot').mockImplementation(() =>
    Promise.resolve(!!note('goes home')),
  );
  vi.spyOn(TestBed.inject(TrackingService), 'trackEvent').mockImplementation(({ code }) =>
    Promise.resolve(!!note(code)),
  );
  const log = vi
    .spyOn(TestBed.inject(FirebaseAnalyticsService), 'logFirebaseEvent')
    .mockImplementation(note);
  TestBed.inject(ProductService).setDataSelectedProduct({
    productID: 14,
    identifier: '10292929',
    productName: 'Internet',
    status: 'active',
    internetSpeed: 60,
    totalPriceWithTax: 69.9,
    values: { internetTechnology: 'HFC' },
  });

  const fixture = TestBed.createComponent(BonoHogarComponent);
  fixture.detectChanges();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(row.button)!.click();
  await vi.waitFor(() => expect(happened).toEqual(row.happens));
  expect(log.mock.lastCall?.[1]).toMatchObject({
    cf_origen: 69.9,
    tecnologia_origen: 'HFC',
    bono: 'Si',
    producto: expect.stringMatching(/Internet 60 Mbps FTTH$/) as string,
  });
});
