import { inject, Injectable } from '@angular/core';
import { defer, delayWhen, Observable, tap, timer } from 'rxjs';
import { EmailService } from '../../orders/after-sale/email.service';
import { mailedOffer, purchaseEmail } from '../../orders/after-sale/purchase-email';
import { buildMigrationRegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import {
  typificationRecord,
  TypificationService,
} from '../../orders/after-sale/typification.service';
import { ExternalService } from '../../orders/external.service';
import { hasArrived, OrderEnd, OrderService } from '../../orders/order.service';
import { lookUpFor } from '../../orders/look-up';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { ChosenPlan, isDatabasePlan } from '../../plans/postpaid/chosen-plan.service';
import { stopperFor } from '../addresses';
import { FilingService } from '../filing/filing.service';
import { MigrationEvents } from './migration-events.service';
import {
  hasBillingPlace,
  Migration,
  migrationByHand,
  migrationEvent,
  planCode,
} from './migration-order';

const TYPE = 'migration2';
/** Milliseconds until an adviser has the request: the confirmation does not show sooner. */
const FILED_AFTER = 1500;

/**
 * Sends a change of plan: a sale when a prepaid line moves to postpaid, otherwise a request to the operator's staff.
 */
@Injectable({ providedIn: 'root' })
export class MigrationService {
  private readonly filing = inject(FilingService);
  private readonly orders = inject(OrderService);
  private readonly external = inject(ExternalService);
  private readonly emails = inject(EmailService);
  private readonly typification = inject(TypificationService);
  private readonly events = inject(MigrationEvents);

  file(migration: Migration<ChosenPlan>): void {
    const { line, plan, email, reason, isOneClick } = migration;
    this.filing.file({
      type: TYPE,
      facts: {
        type: TYPE,
        product: line,
        plan,
        service: line.identifier,
        email,
        motive: reason.motivo,
        isOneClick,
      },
      spinner: { headerTitle: 'Cambiar mi plan', text: 'Estamos procesando tu solicitud' },
      run: () => this.run(migration),
      stopper: (code) => stopperFor('pending_migracion', TYPE, code),
    });
  }

  private run(request: Migration<ChosenPlan>): Observable<OrderEnd> {
    const { customer, line, plan } = request;
    const lookUp = lookUpFor(line, customer, 'MIGRATION');
    const subject = plan.name;
    if (isDatabasePlan(plan))
      return this.timed(
        this.orders.send({ subject, call: () => this.toRegulator(request), lookUp }),
        (end, time) => this.events.filed(end, time),
      );
    if (plan.typeFLow === 'acotada')
      return this.orders.send({ subject, call: () => this.toRegulator(request), lookUp });
    const migration = { ...request, plan };
    if (!hasBillingPlace(line))
      return this.orders
        .send({
          subject,
          call: () => this.external.getProvisionContingent(migrationByHand(migration)),
          lookUp,
        })
        .pipe(delayWhen((end) => timer(hasArrived(end) ? FILED_AFTER : 0)));
    const order = this.orders.place({
      subject,
      start: 'new record',
      salesID: request.salesID,
      event: (record) => migrationEvent(migration, record),
      after: (code) => this.after(migration, code),
      lookUp,
    });
    return this.timed(order, (end, time) => this.events.ordered(migration, end, time));
  }

  /** Measures an order. `tell` gets its end, and the milliseconds that it took. */
  private timed(
    order: Observable<OrderEnd>,
    tell: (end: OrderEnd, time: number) => void,
  ): Observable<OrderEnd> {
    return defer(() => {
      const start = performance.now();
      return order.pipe(tap((end) => tell(end, performance.now() - start)));
    });
  }

  private toRegulator(request: Migration<ChosenPlan>) {
    const { customer, line, plan, reason, email, acceptedAt } = request;
    return this.external.getProvisionRegulatoryTransaction(
      buildMigrationRegulatoryRequest(
        {
          motiveId: Number(reason.motiveid),
          acceptanceContractDate: acceptedAt,
          email,
          destinyCodePS: planCode(plan),
          destinyName: plan.name,
        },
        customer,
        line,
      ),
    );
  }

  private after({ customer, line, plan, reason, email }: Migration, code: string) {
    return [
      this.external.generateBlockOrderProvision(
        getRequestSaveOrderProvision({
          transactionType: 'MIGRATION',
          email,
          orderCode: code,
          customer,
          product: line,
          offer: { ...plan, components: plan.components ?? [] },
        }),
      ),
      this.emails.generateEmail(
        purchaseEmail({
          ...mailedOffer(plan),
          email,
          customer,
          product: line,
          code,
          template: '400973',
        }),
      ),
      this.typification.generateTipificVisor(
        typificationRecord(customer, line, {
          transactionType: 'CAPL_PRE_POST',
          customerEmail: email,
          visorProductType: 'Móvil - Mobile',
          motive: reason.motivo,
        }),
        'tell',
      ),
    ];
  }
}
