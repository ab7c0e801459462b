import { inject, Injectable } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { BehaviorSubject, catchError, defer, EMPTY, Observable, switchMap, take, tap } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { ApiService } from '../../../core/api/api.service';
import { query } from '../../../core/api/query';
import { recordReply } from '../../../core/api/record-reply';
import { CustomerService } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { SessionEvents } from '../../../core/session/session-events';

export interface NotificationNegotiation {
  connectionUrl?: string;
  accessToken?: string;
}

/** Message about a purchase; any field in it means that the purchase was announced. */
export type ZunfoNotification = Readonly<Record<string, unknown>>;

/**
 * Waits for the announcement of a purchase: the partner activates it some time after the order, and a hub announces
 * that once.
 */
@Injectable({ providedIn: 'root' })
export class TransactionNotificationService {
  private readonly apiService = inject(ApiService);
  private readonly customerService = inject(CustomerService);
  private readonly response = new BehaviorSubject<ZunfoNotification | null>({});
  /** Announcement of the last purchase: empty until it comes, null after a failure. */
  readonly selectedZunfoSignalrResponse = this.response.asObservable();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.setZunfoSignalrResponse({}));
  }

  get hasArrived(): boolean {
    return Object.keys(this.response.value ?? {}).length > 0;
  }

  /** Waits for the announcement of one purchase, until the subscription ends. Never fails. */
  connectWithSignalR({ publicId = '' }: Partial<SelectedProduct>): Observable<ZunfoNotification> {
    return defer(() => {
      this.setZunfoSignalrResponse({});
      return this.getNegotiation(publicId);
    }).pipe(
      switchMap((negotiation) => announcements(negotiation)),
      take(1),
      tap((notification) => this.setZunfoSignalrResponse(notification)),
      catchError(() => {
        this.setZunfoSignalrResponse(null);
        return EMPTY;
      }),
    );
  }

  private setZunfoSignalrResponse(notification: ZunfoNotification | null): void {
    this.response.next(notification);
  }

  private getNegotiation(publicId: string): Observable<NotificationNegotiation | null> {
    const { documentType, documentNumber } = this.customerService.selectedCustomer.current!;
    const userId = [publicId, documentType, documentNumber].join('-');
    return this.apiService
      .setUrlExternallPath(
        environment.apiBases.certificationGateway +
          '/api-ne-customer-transactionnotification-oc/v1/notificationParameters' +
          query({ id: 'sir001', userId, channel: 'zunfo', status: 1 }),
      )
      .execGetJsonAzure<NotificationNegotiation | null>()
      .pipe(recordReply());
  }
}

/** Messages of the hub. Its client is loaded with the first purchase. */
const announcements = (negotiation: NotificationNegotiation | null) =>
  new Observable<ZunfoNotification>((subscriber) => {
    let connection: HubConnection | undefined;
    const start = async () => {
      const { connectionUrl, accessToken = '' } = negotiation ?? {};
      if (!connectionUrl) throw new Error('The reply has no address of the hub.');
      const { HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
      if (subscriber.closed) return;
      connection = new HubConnectionBuilder()
        .withUrl(connectionUrl, { accessTokenFactory: () => accessToken })
        .configureLogging(LogLevel.None) // the log would hold the token
        .build();
      // registered before the start: a message may come with the answer to the handshake
      connection.on('notification', (message?: { text?: string }) => {
        const notification = parsed(message?.text);
        if (notification) subscriber.next(notification);
        else subscriber.complete();
      });
      await connection.start();
    };
    start().catch((error: unknown) => subscriber.error(error));
    return () => void connection?.stop().catch(() => undefined);
  });

function parsed(text = ''): ZunfoNotification | null {
  try {
    const value: unknown = JSON.parse(text);
    return value && typeof value === 'object' ? (value as ZunfoNotification) : null;
  } catch {
    return null;
  }
}
