import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  EMPTY,
  endWith,
  filter,
  finalize,
  merge,
  Observable,
  share,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { onBackKey } from '../../core/back-key';
import { ChatbotService } from '../../core/chatbot.service';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { schemeOf } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { Browser } from '../../platform/browser';
import type { WindowEvent } from '../../platform/operator-plugins';
import { HeaderComponent } from '../../shared/header/header.component';
import { CardPagesService } from '../card-pages.service';

/** Milliseconds to wait for the assistant, enough for a bad network. */
const PATIENCE = 30_000;

/**
 * Opens the operator's virtual assistant with the message of the page that asks for help. It shows in a window
 * above this page; closing it leads back to the page that has asked.
 */
@Component({
  selector: 'app-chatbot',
  imports: [HeaderComponent],
  template: `<app-header [title]="title" />`,
  host: { class: 'ion-page' },
})
export class ChatbotPage {
  private readonly router = inject(Router);
  private readonly browser = inject(Browser);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly productService = inject(ProductService);
  private readonly cardPages = inject(CardPagesService);
  private readonly customerService = inject(CustomerService);

  protected readonly title = 'Asistente virtual';

  constructor() {
    whileInView(() =>
      this.chatbotService.messageData.current$
        .pipe(
          tap(() => this.wait()),
          switchMap((message) => this.getUrlChatBot(message ?? '')),
          switchMap((url) => this.loadUrl(url)),
          finalize(() => {
            this.spinner.hideExternalSpinner$();
            this.chatbotService.forgetStoredMessage();
          }),
        )
        .subscribe(() => this.closeAndBackPage()),
    );
    onBackKey(() => this.closeAndBackPage());
  }

  private wait(): void {
    this.spinner.showExternalSpinner$({
      headerTitle: this.title,
      text: 'Estamos procesando la comunicación con asistencia',
    });
  }

  /** Address of the assistant. Emits nothing after a failure, for which an error page opens. */
  private getUrlChatBot(description: string): Observable<string> {
    const customer = this.customerService.selectedCustomer.current;
    return this.cardPages
      .getUrlChatbotOriba({
        phone: this.productService.selectedProduct.current?.identifier ?? '',
        description,
        nationalID: customer?.documentNumber ?? '',
        nationalIDType: customer?.documentType ?? '',
      })
      .pipe(
        tap((url) => {
          if (!/^https?:$/.test(schemeOf(url) ?? '')) throw new Error('This is no web page.');
        }),
        catchError((error: unknown) => this.errorGetUrl(error)),
      );
  }

  /** Opens the assistant. Emits once: when it has ended, or when it did not load in time. */
  private loadUrl(url: string): Observable<unknown> {
    const events$ = this.browser.openFollowed(url, { keepsTo: 'oriba-app?' }).pipe(share());
    const hasCome$ = events$.pipe(filter(({ type }) => type === 'loadStop'));
    return merge(
      timer(PATIENCE).pipe(takeUntil(hasCome$)),
      events$.pipe(filter(isEnd), endWith('closed')),
    ).pipe(take(1));
  }

  private errorGetUrl(error: unknown): Observable<never> {
    this.spinner.hideExternalSpinner$();
    const page = '/extranet/assistance-traza/assistance-error-service';
    if (!isHandled(error)) void this.router.navigateByUrl(page, { replaceUrl: true });
    return EMPTY;
  }

  private closeAndBackPage(): void {
    this.chatbotService.backToPage();
  }
}

/**
 * True for the event with which the assistant ends: an error, or the address that it calls when the customer
 * has finished.
 */
function isEnd({ type, data }: WindowEvent): boolean {
  const { callback } = (data ?? {}) as { callback?: unknown };
  return (
    type === 'loadError' || (typeof callback === 'string' && callback.includes('/intranet/summary'))
  );
}
