import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, of, throwError } from 'rxjs';
import { ProductWidget, SelectedProduct } from '../core/products/product-records';
import { ProductWidgetsService } from '../core/products/product-widgets.service';
import { SessionEvents } from '../core/session/session-events';
import { BiometricResponse } from './biometric-records';
import { BiometricValidationService } from './biometric-validation.service';

const widget = (elementName?: string, elementState = false, status = true) =>
  [
    {
      name: 'BiometriaService',
      status,
      elements: elementName ? [{}, { elementCode: '', elementName, elementState }] : [],
    },
  ] as unknown as ProductWidget[];

const off = widget(' ZUNFO ');
const getInfoProductWidget = vi.fn<() => Observable<ProductWidget[]>>();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [{ provide: ProductWidgetsService, useValue: { getInfoProductWidget } }],
  });
});

describe('whether an offer needs the check', () => {
  it.each([
    { known: 'no widgets', widgets: null, isOn: true },
    { known: 'no such widget', widgets: [], isOn: true },
    { known: 'a widget that is off', widgets: widget('zunfo', false, false), isOn: true },
    { known: 'another offer', widgets: widget('disney'), isOn: true },
    { known: 'yes', widgets: widget('Zunfo', true), isOn: true },
    { known: 'no', fresh: 'no', widgets: off, reply: of(off), isOn: false },
    { known: 'no', fresh: 'yes', widgets: off, reply: of(widget('zunfo', true)), isOn: true },
    { known: 'no', fresh: 'another', widgets: off, reply: of(widget('disney')), isOn: true },
    { known: 'no', fresh: 'no such widget', widgets: off, reply: of([]), isOn: false },
    {
      known: 'no',
      fresh: 'a failure',
      widgets: off,
      reply: throwError(() => new HttpErrorResponse({ status: 500 })),
      isOn: true,
    },
  ])('known: $known, asked again: $fresh → $isOn', async ({ widgets, reply, isOn }) => {
    getInfoProductWidget.mockReset();
    if (reply) getInfoProductWidget.mockReturnValue(reply);
    const service = TestBed.inject(BiometricValidationService);
    const product = { widgets } as SelectedProduct;
    await expect(firstValueFrom(service.checkBiometrics(product, 'zunfo'))).resolves.toBe(isOn);
    expect(getInfoProductWidget).toHaveBeenCalledTimes(reply ? 1 : 0);
  });
});

it('forgets a passed check when its customer signs out', async () => {
  const service = TestBed.inject(BiometricValidationService);
  service.setBiometricResponse({ isSuccess: true } as BiometricResponse);
  TestBed.inject(SessionEvents).ended$.next();
  await expect(firstValueFrom(service.selectedBiometricResponseInfo)).resolves.toBeNull();
});
