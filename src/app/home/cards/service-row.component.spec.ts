import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { CustomerService } from '../../core/customer/customer.service';
import { HiddenCardsService } from '../hidden-cards.service';
import { ServiceRowComponent } from './service-row.component';

const LMA = 'app-service-lma';
const AMAZON = 'app-service-amazon';
const MOBILE = 'app-service-another-mobile';

describe('row of a service card', () => {
  const rows = (created: string[], hidden: string[], shown: string[]) => {
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    TestBed.inject(CustomerService).setComponentsCreated(created);
    TestBed.inject(HiddenCardsService).servHideName2.set(hidden);
    const cards = shown.map((selector) => {
      const card = TestBed.createComponent(ServiceRowComponent);
      for (const input of ['selector', 'widget', 'label', 'icon'])
        card.componentRef.setInput(input, selector);
      return card;
    });
    return () =>
      cards.flatMap((card) => {
        card.detectChanges();
        const parts = (card.nativeElement as HTMLElement).querySelectorAll('h2, button');
        return [...parts].map((part) => part.textContent.trim());
      });
  };

  it('puts the heading above the first row, and hides those after the fourth until a tap', () => {
    const services = [LMA, 'app-service-caeq', 'app-service-rodived', AMAZON, MOBILE];
    const texts = rows(['app-plan', ...services], [MOBILE], [LMA, AMAZON, MOBILE]);
    expect(texts()).toEqual(['Servicios', LMA, AMAZON, 'Otros servicios']);
    TestBed.inject(HiddenCardsService).removeClassHide();
    expect(texts()).toEqual(['Servicios', LMA, AMAZON, MOBILE]);
  });

  it('hides nothing when the fourth card is a shortcut, which has no button for the rest', () => {
    const shortcuts = ['equipment', 'channel-block', 'caeq', 'rodived'].map(
      (s) => `app-service-${s}`,
    );
    const texts = rows([...shortcuts, LMA, MOBILE], [LMA, MOBILE], [LMA, MOBILE]);
    expect(texts()).toEqual([LMA, MOBILE]);
  });
});
