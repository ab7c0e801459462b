import { inject } from '@angular/core';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { RequestRecordsService } from '../request-records.service';

/** Leads home from a request's end, by its button and the phone's back key. Nothing is left for the next one. */
export function closeRequest(tell?: () => void): () => void {
  const records = inject(RequestRecordsService);
  const home = goHome();
  const close = () => {
    tell?.();
    records.forget();
    void home();
  };
  onBackKey(close);
  return close;
}
