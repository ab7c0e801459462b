import { inject, Injectable } from '@angular/core';
import { finalize } from 'rxjs';
import { customerType } from '../core/analytics/customer-type';
import { SwrveService } from '../core/analytics/swrve.service';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { LinkOpenerService } from '../core/links/link-opener.service';
import { ProductService } from '../core/products/product.service';
import { AuthenticationService } from '../core/session/authentication.service';
import { AppLinks } from '../platform/app-links';
import { Notifications, PushMessage } from '../platform/notifications';
import { Phone } from '../platform/phone';

/** Registers the phone for the customer's push messages, and follows those that are tapped. */
@Injectable({ providedIn: 'root' })
export class PushMessagesService {
  private readonly phone = inject(Phone);
  private readonly notifications = inject(Notifications);
  private readonly links = inject(LinkOpenerService);
  private readonly appLinks = inject(AppLinks);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly swrveService = inject(SwrveService);
  /** Token whose registration is under way. */
  private sent?: string;

  constructor() {
    const { token$, received$, opened$ } = this.notifications;
    token$.subscribe((token) => this.callRegisterServiceNotification(token));
    opened$.subscribe((message) => this.openNotification(message));
    received$.subscribe((message) => {
      if (this.phone.isAndroid) void this.notifications.show(message);
    });
  }

  private get device() {
    return this.phone.isAndroid ? 'android' : 'ios';
  }

  subscribeToPushNotifications(): void {
    void this.notifications.listen();
  }

  /** Asks the phone to register for push messages; it then sends its token. */
  registerFCM(): void {
    const customer = this.customerService.selectedCustomer.current;
    const product = this.productService.selectedProduct.current;
    this.swrveService.userUpdate({
      'Número de documento': customer?.documentNumber,
      'Tipo de cliente': customerType(product),
      'Nombre producto': product?.productName ?? '',
      'Tipo documento': customer?.documentType,
    });
    void this.notifications.register();
  }

  /** Registers the token for the customer who is signed in when it comes: the phone may have changed hands. */
  private callRegisterServiceNotification(token: string): void {
    const customer = this.customerService.selectedCustomer.current;
    const isKnown = [this.authenticationService.getCurrentFcm(), this.sent].includes(token);
    if (!token || isKnown || !customer?.documentNumber) return;
    this.sent = token;
    this.authenticationService
      .registerFCM({
        mobileNumbers: mobileNumbers(customer),
        documentNumber: customer.documentNumber,
        token,
        device: this.device,
      })
      .pipe(finalize(() => (this.sent = undefined)))
      .subscribe({ error: () => undefined }); // the home tries again the next time it opens
  }

  private openNotification({ data: { uuid, link } }: PushMessage): void {
    if (this.phone.isIos) void import('../platform/traces').then((m) => m.clearNotices());
    if (uuid)
      this.authenticationService
        .openNotification({ uuid, device: this.device })
        .subscribe({ error: () => undefined });
    // a link into the app is treated like every other link from outside
    if (link && this.links.addressOf(link)) this.appLinks.opened$.next(link);
    else this.links.open(link);
  }
}

function mobileNumbers({ jxProduct, otherProducts }: CustomerModel): string[] {
  const { phonesList = [], productInfo = [] } = jxProduct ?? {};
  return [...phonesList, ...productInfo, ...otherProducts].map(({ identifier }) => identifier);
}
