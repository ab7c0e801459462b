import { inject } from '@angular/core';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { RequestRecordsService } from '../request-records.service';

/** Closes a confirmation, by its button or the phone's back key: the request is forgotten, and the home opens. */
export function closeRequest(tell?: () => void): () => void {
  const records = inject(RequestRecordsService);
  const home = goHome();
  const close = () => {
    tell?.();
    records.filed.remove();
    void home();
  };
  onBackKey(close);
  return close;
}
