import { ProductTypes } from '../core/products/product-types';
import {
  isBlocked,
  mapRestrictionResult,
  RestrictionsReply,
} from '../core/restrictions/restrictions';
import { Commands, errorOf, formOf, stopperFor } from './addresses';
import { RequestCheck } from './request-check.service';
import { CopyType, isOfOneLine, REQUEST_KINDS } from './request-kinds';
import { hasLines } from './service-label';

const { JX, TRIO, TRIO_JX, DUO_TV_INTERNET } = ProductTypes;
/** Products whose internet can be cancelled alone. */
const WITH_PARTS: readonly number[] = [JX, TRIO, TRIO_JX, DUO_TV_INTERNET];
/** Fewest days that a suspension can last. */
const LEAST_DAYS = 15;

const stopped = (reply: RestrictionsReply, key: string): Commands => {
  const { pendingTypeDesc, uniqueCode } = mapRestrictionResult(reply);
  return stopperFor(pendingTypeDesc, key, uniqueCode);
};

/** Check before the suspension of a service with internet. */
export const suspensionCheck = (
  failed: Commands = errorOf('suspension', 'not_set'),
): RequestCheck => ({
  transactionType: 'SUSPENSION',
  withDebts: true,
  next: (reply) => (isBlocked(reply) ? stopped(reply, 'suspension') : formOf('suspension')),
  failed: () => failed,
});

/**
 * Check before the suspension of a line, or of a service without internet. `keepDays` gets the number of days that are
 * left this year.
 */
export const shortSuspensionCheck = (keepDays: (days?: number) => void): RequestCheck => ({
  transactionType: 'SUSPENSION',
  next: (reply) => {
    if (reply.orders?.length) return stopped(reply, 'suspension2');
    const days = reply.body?.suspensionAvailableDays;
    keepDays(days);
    return days === undefined || days >= LEAST_DAYS
      ? formOf('suspension2')
      : stopperFor('complete_days_suspension', 'days_completes', String(days));
  },
  failed: () => errorOf('suspension', 'not_set2'),
});

/** Finds a cancellation that is under way. Other orders do not stop a new cancellation. */
const cancellationIn = ({ orders }: RestrictionsReply) =>
  orders?.find(({ type }) => Number(type) === 2);

export const cancellationCheck = (onStopper: () => void): RequestCheck => ({
  transactionType: 'BAJA',
  next: (reply, { productID }) => {
    const order = cancellationIn(reply);
    if (order) {
      onStopper();
      return stopped({ orders: [order] }, 'cancellation');
    }
    return WITH_PARTS.includes(productID)
      ? ['/extranet/assistance-request-main/assistance-request-select-type-cancellation']
      : formOf('cancellation', 'all');
  },
  failed: ({ productID }) =>
    errorOf(
      'cancellation',
      WITH_PARTS.includes(productID) && productID !== TRIO_JX ? 'not_set' : 'all',
    ),
  failedEvent: 'view_error_generico1_bajas',
});

/**
 * Check before the cancellation of any product. There is another stopper when a cancellation is under way that the app
 * has not sent: the app's own have the origin "QZ".
 */
export const anyCancellationCheck: RequestCheck = {
  ...cancellationCheck(() => undefined),
  next: (reply, product) => {
    const order = cancellationIn(reply);
    return order && order.origin !== 'QZ'
      ? stopperFor('pending_baja_traza', 'cancellation', order.uniqueCode)
      : cancellationCheck(() => undefined).next(reply, product);
  },
  failedEvent: undefined,
};

/** Check before the cancellation of a line, or of a service without internet. */
export const shortCancellationCheck = (onStopper: () => void): RequestCheck => ({
  transactionType: 'BAJA',
  next: (reply) => {
    const order = cancellationIn(reply);
    if (!order) return formOf('cancellation2', 'all');
    onStopper();
    return stopped({ orders: [order] }, 'cancellation2');
  },
  failed: () => errorOf('cancellation', 'not_set2'),
});

export const addOnCancellationCheck: RequestCheck = {
  transactionType: 'SOLICITUD_BAJA_SVA',
  isAboutRecords: true,
  text: 'Estamos procesando tu solicitud',
  next: ({ orders }) =>
    orders?.length
      ? stopperFor('pending_device', 'cancel_svas', orders[0].uniqueCode)
      : formOf('cancel_additional_service'),
  failed: () => errorOf('cancel_additional_service'),
};

export const planChangeCheck = (plans: Commands): RequestCheck => ({
  transactionType: 'MIGRATION',
  next: (reply) => (reply.orders?.length ? stopped(reply, 'migration2') : plans),
  failed: () => errorOf('migration2', 'not_set2'),
});

/** Check before a copy of records. Where a bundle has them for each mobile line, the customer chooses a line first. */
export const copyCheck = (type: CopyType, onForm: () => void): RequestCheck => ({
  transactionType: REQUEST_KINDS[type].transactionType,
  isAboutRecords: true,
  next: ({ orders }, product) => {
    if (!orders) throw new Error('The reply has no list of orders.');
    if (orders.length) return stopperFor('pending_Historial', type, orders[0].uniqueCode);
    onForm();
    return isOfOneLine(type) && hasLines(product)
      ? ['/extranet/assistance-select-line', type]
      : formOf(type);
  },
  failed: () => errorOf(type),
});
