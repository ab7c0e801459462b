import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MobileOffer } from './mobile-offer';
import { PlanChange } from './plan-change';

it.each([
  { typePlan: 'UP', isAgain: false, step: 'recommended' },
  { typePlan: 'UP', isAgain: true, step: 'list' },
  { typePlan: 'DOWN', isAgain: false, step: 'max' },
  { typePlan: 'DOWN', isAgain: true, step: 'max' }, // not an empty list
])('a plan of grade $typePlan, asked for again: $isAgain, shows in the step $step', (row) => {
  TestBed.configureTestingModule({
    providers: [PlanChange, provideHttpClient(), provideRouter([])],
  });
  const change = TestBed.inject(PlanChange);
  const offer = {
    offeringId: '1',
    typePlan: row.typePlan,
    productPriceWithTax: 49.9,
  } as MobileOffer;
  change.show({ offers: [offer], typeOffer: 'elegible' }, row.isAgain);
  expect(change.step()).toBe(row.step);
});
