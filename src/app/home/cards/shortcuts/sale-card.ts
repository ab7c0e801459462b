import { Directive, inject } from '@angular/core';
import { catchError, EMPTY, firstValueFrom, map, of, takeUntil, timeout } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { ProductWidgetsService } from '../../../core/products/product-widgets.service';
import { CardSteps, HomeServiceCard } from '../home-service-card';

/** Milliseconds to wait for the widgets; after that the store sells the product. */
const PATIENCE = 10_000;

/**
 * Base of the cards that sell something for a home: in the store, or by the assistant where the back end says
 * so.
 */
@Directive()
export abstract class SaleCard extends HomeServiceCard {
  private readonly productWidgets = inject(ProductWidgetsService);

  /** Opens the sale. `request` is the page on which the assistant takes over. */
  protected async sell(
    widget: string,
    request: string,
    steps: Omit<CardSteps, 'commands'>,
  ): Promise<void> {
    const isSoldByChat = await this.isSoldByChat(widget);
    if (isSoldByChat === null) return;
    await this.follow({
      ...steps,
      commands: isSoldByChat
        ? ['extranet/assistance-request-link', request]
        : ['intranet/store/store-submenu', widget, 'home'],
    });
  }

  /**
   * True when the assistant sells the product. Waits for the widgets, which a link that starts the app may not
   * have yet; null when the customer has left meanwhile.
   */
  private isSoldByChat(widget: string): Promise<boolean | null> {
    return firstValueFrom(
      this.productWidgets.ofSelected().pipe(
        map(({ widgets }) =>
          (widgets ?? [])
            .filter(({ name }) => name === widget)
            .flatMap(({ elements = [] }) => elements)
            .some(
              (element) =>
                element.elementCode === 'DERIVAR_CHATBOT' && element.elementState === true,
            ),
        ),
        timeout(PATIENCE),
        catchError((error: unknown) => (isHandled(error) ? EMPTY : of(false))),
        takeUntil(this.left),
      ),
      { defaultValue: null },
    );
  }
}
