import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { WIDGET_CARDS } from '../cards/widget-registry';
import { HiddenCardsService } from '../hidden-cards.service';
import { WidgetAssembly } from './widget-assembly';

class Card {}

const element = (elementCode: string, elementState: boolean, elementName = '') => ({
  elementCode,
  elementState,
  elementName,
});
const widget = (name: string, order = 1, ...elements: ProductWidget['elements'] & object) =>
  ({ name, order, widgetID: 0, status: true, elements }) as ProductWidget;
const line = (fields: Partial<SelectedProduct> = {}) =>
  ({ productID: 9, ...fields }) as SelectedProduct;

describe('widget assembly', () => {
  // gives every row a component, so that the test does not depend on the present cards
  const rows = Object.values(WIDGET_CARDS);
  const loads = rows.map(({ load }) => load);
  beforeAll(() => rows.forEach((row) => (row.load = () => Promise.resolve(Card))));
  afterAll(() => rows.forEach((row, i) => (row.load = loads[i])));

  let assembly: WidgetAssembly;
  const assemble = async (product: SelectedProduct, ...widgets: ProductWidget[]) => {
    const cards = await firstValueFrom(assembly.initDynamicComponent(widgets, product));
    return cards.map(({ selector }) => selector);
  };
  const created = () => TestBed.inject(CustomerService).componentsCreated.value;
  const flag = (name: string) => TestBed.inject(StorageService).getConfigComponentsData(name);

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), WidgetAssembly] });
    assembly = TestBed.inject(WidgetAssembly);
  });

  it('places cards by order, and hands the shortcuts to their grid', async () => {
    const widgets = [
      widget('BannerComponent', 2),
      widget('Unknown', 1),
      widget('CaeqComponent', 2),
      widget('BalanceComponent', 1),
    ];
    expect(await assemble(line(), ...widgets)).toEqual(['app-balances', 'app-banner']);
    expect(created()).toEqual(['app-balances', 'app-banner', 'app-service-caeq']);
    const shortcuts = await firstValueFrom(
      TestBed.inject(HeaderScrollService).getDynamicComponent(),
    );
    expect(shortcuts).toEqual([Card]);
  });

  it.each([
    { name: 'PayAmountToUpComponent', product: line(), shows: false },
    { name: 'PayAmountToUpComponent', product: line({ productID: 11 }), shows: true },
    { name: 'DisneyPlusComponent', product: line({ hasBO: false }), shows: false },
    { name: 'DisneyPlusComponent', product: line({ hasBO: true }), shows: true },
    { name: 'ServiceLmaComponent', product: line({ phonesList: [line()] }), shows: true },
    { name: 'ServiceLmaComponent', product: line({ phonesList: [] }), shows: false },
    { name: 'ServiceStreamingComponent', product: line(), shows: true },
    { name: 'ServiceStreamingComponent', product: line({ isNewDischarge: true }), shows: false },
    { name: 'ServiceStreamingComponent', product: line({ productID: 1 }), shows: false },
    {
      name: 'ServiceStreamingComponent',
      product: line({ productID: 1, productInfo: [line({ productID: 13 })] }),
      shows: false,
    },
    {
      name: 'ServiceStreamingComponent',
      product: line({ productID: 1, productInfo: [line({ productID: 20 })] }),
      shows: true,
    },
  ])('$name shows for $product: $shows', async ({ name, product, shows }) => {
    await assemble(product, widget(name));
    expect(created()).toHaveLength(shows ? 1 : 0);
  });

  it('writes the switches, also of a card that the product does not get', async () => {
    await assemble(
      line({ hasBO: false }),
      widget('PayAmountToUpComponent', 1, element('BANNER-HOME-RP', true)),
      widget('CaeqComponent', 1, element('BANNER-HOME', false)),
      widget('ServiceEquipmentComponent', 1, element('DERIVAR_CHATBOT', true)),
      widget('DisneyPlusComponent'),
    );
    expect(flag('showBannerReloadRodived')).toBe(true);
    expect(flag('showBannerRenovarEquipo')).toBe(false);
    expect(flag('chatbotEquipment')).toBe(true);
    expect(flag('disney')).toBe(true);
    expect(flag('zunfo')).toBe(false);
  });

  it('hides every service from the fifth on, whether or not it has a card', async () => {
    const names = [
      'ServiceA',
      'CaeqComponent',
      'ServiceB',
      'ServiceMigraPlanComponent',
      'ServiceC',
    ];
    await assemble(line(), ...[...names, 'ServiceD', 'ServiceE', 'ServiceF'].map((n) => widget(n)));
    expect(TestBed.inject(HiddenCardsService).servHideName2()).toEqual(['ServiceE', 'ServiceF']);
  });

  it('keeps the first link of an acquisition card, and publishes each list once', async () => {
    const published: unknown[] = [];
    TestBed.inject(HeaderScrollService)
      .getDynamicLinkElement()
      .subscribe((links) => published.push(links?.map(({ link }) => link)));
    const offer = (link: string) =>
      widget('ServiceAcquireInternetComponent', 1, element(link, true, 'LINK-ACQUIRE-INTERNET'));
    for (const link of ['one', 'one', 'two']) await assemble(line(), offer(link));
    expect(published).toEqual([undefined, ['one'], ['one', 'two']]);
  });

  it('publishes nothing for a product when another one was picked meanwhile', async () => {
    const late = assembly.initDynamicComponent([widget('BalanceComponent')], line()).subscribe();
    late.unsubscribe();
    await assemble(line({ productID: 2 }), widget('PlanComponent'));
    expect(created()).toEqual(['app-plan']);
  });
});
