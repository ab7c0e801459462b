import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { of } from 'rxjs';
import { GtmService } from '../../core/analytics/gtm.service';
import { ContentService } from '../../core/content.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';
import { DeepLinkPage } from '../../shared/deep-link/deep-link.page';
import { HomeServiceCard } from './home-service-card';

@Component({ template: '' })
class Card extends HomeServiceCard {
  override open() {
    return this.follow({
      newLine: 'decos',
      gtm: 'decos y repetidores',
      maintenance: { widget: 4, title: 'Decos' },
      commands: ['/target'],
      destiny: 'decos y repetidores',
    });
  }
}

interface Case {
  line?: Partial<ContractedProduct>;
  isClosed?: boolean;
  isLink?: boolean;
  happens: string[];
}

describe('service card', () => {
  it.each<Case>([
    { happens: ['event', '/target'] },
    { line: { isNewDischarge: true }, happens: ['notice decos'] },
    { line: { status: 'suspended' }, happens: ['event', 'suspended'] },
    { isClosed: true, happens: ['event', '/intranet/maintenance-intranet/maintenance-general'] },
    { isLink: true, happens: ['/target, replacing the link'] },
    { isLink: true, line: { isNewDischarge: true }, happens: ['notice decos'] },
  ])('a card for $line, closed: $isClosed, opened by a link: $isLink', async (row) => {
    const { line, isClosed = false, isLink = false, happens } = row;
    localStorage.clear();
    const route = { snapshot: { paramMap: convertToParamMap({}) } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        { provide: ActivatedRoute, useValue: route },
        ...(isLink ? [{ provide: DeepLinkPage, useValue: {} }] : []),
      ],
    });
    const seen: string[] = [];
    const note = (what: string) => (seen.push(what), Promise.resolve());
    const router = TestBed.inject(Router);
    vi.spyOn(router, 'navigate').mockImplementation(([to], extras) =>
      note(to + (extras?.replaceUrl ? ', replacing the link' : '')).then(() => true),
    );
    vi.spyOn(router, 'navigateByUrl').mockImplementation((to) =>
      note(to as string).then(() => true),
    );
    vi.spyOn(TestBed.inject(GtmService), 'pushGTM').mockImplementation(() => note('event'));
    vi.spyOn(TestBed.inject(NewDischargeService), 'showModal').mockImplementation((origin) =>
      note(`notice ${origin}`),
    );
    vi.spyOn(TestBed.inject(ModalSuspensionService), 'openModaleSuspension').mockImplementation(
      () => note('suspended'),
    );
    const products = TestBed.inject(ProductService);
    vi.spyOn(TestBed.inject(ContentService), 'getStorage').mockReturnValue(of({ state: isClosed }));
    products.setDataSelectedProduct({
      productID: 2,
      identifier: '1',
      productName: '',
      status: 'active',
      ...line,
    });
    const fixture = TestBed.createComponent(Card);
    document.body.append(fixture.nativeElement as Node);
    // the events of a page tell the card that it shows
    document.body.dispatchEvent(new Event('ionViewWillEnter'));
    fixture.detectChanges();
    if (!isLink) {
      expect(seen).toEqual([]);
      await fixture.componentInstance.open();
    }
    await vi.waitFor(() => expect(seen).toEqual(happens));
  });
});
