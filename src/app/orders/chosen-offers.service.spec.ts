import { TestBed } from '@angular/core/testing';
import { SessionEvents } from '../core/session/session-events';
import { ChosenOffersService } from './chosen-offers.service';

it('forgets the offers when the session ends', () => {
  const service = TestBed.inject(ChosenOffersService);
  service.setSelectedOfferDevice({ productName: 'Repetidor', components: [] });
  service.setSelectedOfferSva({ productName: 'Vazu', components: [] });
  localStorage.clear();
  TestBed.inject(SessionEvents).ended$.next();
  expect(service.selectedOfferDevice.current).toBeNull();
  expect(service.selectedOfferSva.current).toBeNull();
  expect(localStorage.length).toBe(0);
});
