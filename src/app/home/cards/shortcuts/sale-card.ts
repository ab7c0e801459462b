import { Directive, inject } from '@angular/core';
import { catchError, EMPTY, firstValueFrom, map, of, takeUntil, timeout } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { ProductWidgetsService } from '../../../core/products/product-widgets.service';
import { CardRoad, HomeServiceCard } from '../home-service-card';

/** Without an answer the store sells it. */
const PATIENCE = 10_000;

/** A card that sells something for a home: in the store, or by the assistant where the back end says so. */
@Directive()
export abstract class SaleCard extends HomeServiceCard {
  private readonly productWidgets = inject(ProductWidgetsService);

  /** `request`: the page on which the assistant takes over. */
  protected async sell(
    widget: string,
    request: string,
    road: Omit<CardRoad, 'commands'>,
  ): Promise<void> {
    const isSoldByChat = await this.isSoldByChat(widget);
    if (isSoldByChat === null) return;
    await this.follow({
      ...road,
      commands: isSoldByChat
        ? ['extranet/assistance-request-link', request]
        : ['intranet/store/store-submenu', widget, 'home'],
    });
  }

  /** A link that starts the app has left the home before its widgets have come. Null: nobody waits any more. */
  private isSoldByChat(widget: string): Promise<boolean | null> {
    return firstValueFrom(
      this.productWidgets.ofSelected().pipe(
        map(({ widgets }) =>
          (widgets ?? [])
            .filter(({ name }) => name === widget)
            .flatMap(({ elements = [] }) => elements)
            .some((one) => one.elementCode === 'DERIVAR_CHATBOT' && one.elementState === true),
        ),
        timeout(PATIENCE),
        catchError((error: unknown) => (isHandled(error) ? EMPTY : of(false))),
        takeUntil(this.left),
      ),
      { defaultValue: null },
    );
  }
}
