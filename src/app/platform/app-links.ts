import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Phone } from './phone';

/** Links that the phone hands to the app, also the one that started it. */
@Injectable({ providedIn: 'root' })
export class AppLinks {
  readonly opened$ = new Subject<string>();

  constructor() {
    if (inject(Phone).isNative)
      void import('@capacitor/app').then(({ App }) =>
        App.addListener('appUrlOpen', ({ url }) => this.opened$.next(url)),
      );
  }
}
