import { anyFailure, CONTENT } from '../any-failure.ts';

const toBills = ['Pagar', 'Realizar pago'];
const toPackage = ['Paquetes móviles', 'Datos', 'Lo quiero: 1 GB', 'PAGAR'];
const toBillPackage = ['Comprar paquetes', 'Lo quiero: 3 GB', 'términos', 'Aceptar', 'PAGAR'];
const toTopUp = ['/intranet/recharge', 'Continuar'];

anyFailure([
  ['jose', 'widgets'],
  ['jose', '/balances', ...toPackage],
  ['lucia', 'advertises'],
  ['paola', 'getinvoices', ...toBills],
  ['paola', 'debts/v1/generatewebviewtoken', ...toBills],
  ['paola', 'debitoAutomatico', ...toBills],
  ['paola', 'flagSchedulePayment', ...toBills],
  ['paola', 'verolisurl', 'Ver el detalle de mis recibos'],
  ['victor', 'debts/v1/consultdebts', 'Pagar'],
  ['renato', 'jxconsultdebts', 'Pagar'],
  ['sandra', 'generatewebviewtokenpaychk', ...toBills],
  ['paola', 'schedulePaymentIframe', 'Pagar', 'Pagos programados'],
  ['renato', 'verolisurlhogar', 'Ver el detalle de mis recibos'],
  ['renato', 'verolisurlmovil', '/intranet/summary/receipt/jx', 'Ver detalle móvil'],
  ['jose', 'benefitrecharge', ...toTopUp],
  ['jose', 'pricelist', ...toTopUp],
  ['jose', 'searchcustomer', ...toTopUp],
  ['jose', 'getuserinfo', ...toTopUp],
  ['jose', 'recharges/v1/generatewebviewtoken', ...toTopUp],
  ['jose', 'packagetypes', ...toPackage],
  ['jose', 'packagemobilecatalog', ...toPackage],
  ['jose', 'provisionconvergent-oc/v1/packagemobile', ...toPackage],
  ['lucia', 'regulatorytransaction', ...toBillPackage],
  ['jose', 'webview', 'Conoce Rodived aquí'],
  ['lucia', 'webview', 'Pasar Gigas'],
  ['jose', CONTENT, ...toTopUp],
  ['lucia', CONTENT, ...toBillPackage],
  ['paola', CONTENT, ...toBills],
]);
