import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { toLimaIso, toSlashedDay } from '../../core/date-formats';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct } from '../../core/products/product-types';
import { dropMobileQuota, findInventoryProduct } from '../../orders/event/inventory-product';
import { getSalesAction, SalesAction } from '../../orders/event/sales-action';
import { salesEvent } from '../../orders/event/sales-event';
import { ExternalService } from '../../orders/external.service';
import { isUnsent, OrderService } from '../../orders/order.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { stopperFor } from '../addresses';
import { FilingService } from '../filing/filing.service';
import { lookUpFor } from '../../orders/look-up';
import { RequestRecordsService, ScheduledCancellation } from '../request-records.service';
import { serviceInWords } from '../service-label';

const TYPE = 'cancellation2';
const AT_ONCE: SalesAction = {
  action: 'CEASE',
  reason: 'CREQ',
  ReasonText: 'Pedido de Cliente',
  ReasonCode: 'CREQ',
};

/** Sale that cancels a service. It fails when the inventory lacks the service. */
export function cancellationEvent(
  wanted: ScheduledCancellation,
  customer: CustomerModel,
  product: SelectedProduct,
  { salesID, responsePI }: PreSaleResults,
) {
  const isScheduled = !!wanted.selectDate;
  const held = findInventoryProduct(responsePI, product.values?.id);
  return salesEvent(
    {
      createdAt: toLimaIso(),
      isTechnologyChanged: false,
      aplicationOrigin: isScheduled ? 'APPAUTOGESTION' : 'VISOR',
      contacts: [{ mediumType: 'email address', characteristic: { phoneNumber: wanted.email } }],
      services: [
        {
          name: 'LINEA FIJA',
          action: isScheduled ? { ...getSalesAction('BAJA TOTAL'), reason: 'CREQ' } : AT_ONCE,
          product: isMobileProduct(product) ? dropMobileQuota(held) : held,
          autoResumeDate: '',
          initialDateForSuspension: (isScheduled && wanted.initialDateForSuspension) || '',
          note: 'BAJA',
          more: [
            { key: 'programado', value: false },
            { key: 'reasonCodeRetencion', value: wanted.motiveId },
            { key: 'reasonTextRetencion', value: wanted.contentReason },
          ],
        },
      ],
    },
    { salesId: salesID, customer, product },
  );
}

/** Cancels a whole service, on a chosen day or at once. */
@Injectable({ providedIn: 'root' })
export class ScheduledCancellationService {
  private readonly modals = inject(ModalOpenerService);
  private readonly filing = inject(FilingService);
  private readonly orders = inject(OrderService);
  private readonly external = inject(ExternalService);
  private readonly records = inject(RequestRecordsService);
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;

  /** Cancellation to send. No page stores one yet. */
  readonly wanted = this.records.scheduled;

  async chooseDay(): Promise<void> {
    const { CancellationDayComponent } = await import('../calendar/cancellation-day.component');
    const modal = await this.modals.open('Fecha de baja', CancellationDayComponent, {});
    const { data: day } = await modal.onDidDismiss<Date>();
    const wanted = this.wanted.current;
    if (day && wanted)
      this.wanted.store({
        ...wanted,
        selectDate: toSlashedDay(day),
        initialDateForSuspension: toLimaIso(day),
      });
  }

  file(wanted: ScheduledCancellation, product: SelectedProduct): void {
    const customer = this.selectedCustomer.current!;
    this.wanted.remove(); // a page that is opened again meanwhile has nothing to send
    this.filing.file({
      type: TYPE,
      scope: TYPE,
      facts: { type: TYPE, product, service: serviceInWords(product) },
      spinner: {
        headerTitle: 'Baja de mi servicio',
        text: 'Estamos procesando la baja de tu servicio',
      },
      stopper: (code) => stopperFor('pending_baja', TYPE, code),
      run: () =>
        this.orders
          .place({
            subject: TYPE, // the day does not count: a service is cancelled once
            start: 'new record',
            event: (record) => cancellationEvent(wanted, customer, product, record),
            after: (orderCode) => {
              const { email } = wanted;
              const order = {
                transactionType: 'BAJA',
                email,
                orderCode,
                customer,
                product,
              } as const;
              return [
                this.external.generateBlockOrderProvision(getRequestSaveOrderProvision(order)),
              ];
            },
            lookUp: lookUpFor(product, customer, 'BAJA'),
          })
          .pipe(tap((end) => isUnsent(end) && this.wanted.store(wanted))),
    });
  }
}
