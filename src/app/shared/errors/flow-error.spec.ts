import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { ResultPage } from '../result/result.page';
import { flowError } from './flow-error';

it.each([
  [
    'erroresZunfo/error-validar-oferta',
    'No hemos podido procesar tu compra',
    'zunfo_error_no_compra',
    { origin: 'zunfo_solicitud', error_descripcion: 'detalle_error', codigo_error: '500' },
  ],
  [
    'erroresCanales/error-validar-oferta',
    '¡Oh no, algo sucedió!',
    'errores',
    { origin: 'bloques_oferta', error_descripcion: 'detalle_error', codigo_error: '500' },
  ],
  ['erroresPaquetes/error-mostrar-oferta', '¡Oh no, algo sucedió!', 'errores', {}],
  ['errorPago', 'No hemos podido procesar tu pago'],
])('%s shows "%s" and reports %s', async (address, title, ...report) => {
  const [type, typeComponent] = address.split('/');
  const snapshot = { data: { result: flowError }, params: { type, typeComponent } };
  TestBed.configureTestingModule({
    providers: [{ provide: ActivatedRoute, useValue: { snapshot } }],
  });
  const tell = vi.spyOn(TestBed.inject(FirebaseAnalyticsService), 'setFirebaseTagueoError');
  const fixture = TestBed.createComponent(ResultPage);
  await fixture.whenStable();
  const element = fixture.nativeElement as Element;
  expect(element.querySelector('h1')?.textContent).toBe(title);
  expect(tell.mock.calls.map(([event, , , , dimensions]) => [event, dimensions])).toEqual(
    report.length ? [report] : [],
  );
});
