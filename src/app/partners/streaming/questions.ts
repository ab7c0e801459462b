import { inject } from '@angular/core';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { ProductService } from '../../core/products/product.service';
import { getTypeOfProduct } from './streaming-line';
import { isOneSession, StreamingOffer } from './streaming-offer';

/**
 * Returns the function that opens the questions about an offer above the flow; null for mobile lines, which have none.
 */
export function streamingQuestions(): ((offer: StreamingOffer) => void) | null {
  const modals = inject(ModalOpenerService);
  const line = getTypeOfProduct(inject(ProductService).selectedProduct.current);
  if (line !== 'TV' && line !== 'BAF') return null;
  return (offer) => {
    const filename = line === 'BAF' ? 'zunfomax' : isOneSession(offer) ? 'zunfoplus' : 'zunfoplus2';
    void import('../../assistance/questions/question-answer-modal.component').then((m) =>
      modals.open('Preguntas frecuentes', m.QuestionAnswerModalComponent, {
        filename: `${filename}.json`,
      }),
    );
  };
}
