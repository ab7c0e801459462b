import { Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  EMPTY,
  filter,
  finalize,
  Observable,
  Subject,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { onBackKey } from '../../core/back-key';
import { ChatbotService } from '../../core/chatbot.service';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { frameMessages } from '../../shared/iframe/frame-messages';
import { SafePipe } from '../../shared/pipes/safe.pipe';
import { CardPagesService } from '../card-pages.service';

/** Longer than the assistant takes to show on a bad network. */
const PATIENCE = 30_000;

/** The operator's virtual assistant, opened with the message of the page that asks for help. */
@Component({
  selector: 'app-chatbot',
  imports: [HeaderComponent, SafePipe],
  template: `
    <app-header [title]="title" />
    @if (url(); as address) {
      <iframe #frame [src]="address | safe" [title]="title" (load)="hasLoaded(frame)"></iframe>
    }
  `,
  styles: `
    iframe {
      flex: 1;
      width: 100%;
      border: 0;
      background: var(--mz-surface);
    }
  `,
  host: { class: 'ion-page' },
})
export class ChatbotPage {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly productService = inject(ProductService);
  private readonly cardPages = inject(CardPagesService);
  private readonly customerService = inject(CustomerService);

  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  protected readonly title = 'Asistente virtual';
  protected readonly url = signal('');
  private readonly loaded$ = new Subject<void>();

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
    whileInView(() =>
      frameMessages(() => this.frame()?.nativeElement.contentWindow ?? null)
        .pipe(filter(isFarewell))
        .subscribe(() => this.closeAndBackPage()),
    );
    onBackKey(() => this.closeAndBackPage());
  }

  /** A frame also says so of the blank page that it begins with, the only one that can be looked into. */
  protected hasLoaded(frame: HTMLIFrameElement): void {
    if (!frame.contentDocument) this.loaded$.next();
  }

  private wait(): void {
    this.url.set('');
    this.spinner.showExternalSpinner$({
      headerTitle: this.title,
      text: 'Estamos procesando la comunicación con asistencia',
    });
  }

  /** The assistant's address; nothing after a failure, which has its own page. */
  private getUrlChatBot(description: string): Observable<string> {
    const customer = this.customerService.selectedCustomer.current;
    return this.cardPages
      .getUrlChatbotOriba({
        phone: this.productService.selectedProduct.current?.identifier ?? '',
        description,
        nationalID: customer?.documentNumber ?? '',
        nationalIDType: customer?.documentType ?? '',
      })
      .pipe(catchError((error: unknown) => this.errorGetUrl(error)));
  }

  /** Emits when the page has not come in time: a frame does not tell that it has failed. */
  private loadUrl(url: string): Observable<unknown> {
    this.url.set(url);
    return timer(PATIENCE).pipe(
      takeUntil(this.loaded$.pipe(tap(() => this.spinner.hideExternalSpinner$()))),
    );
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

/** The assistant says so when the customer has finished. */
function isFarewell(message: unknown): boolean {
  const { callback } = (message ?? {}) as { callback?: unknown };
  return typeof callback === 'string' && callback.includes('/intranet/summary');
}
