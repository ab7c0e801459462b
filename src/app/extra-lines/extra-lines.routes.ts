import { Routes } from '@angular/router';
import { notYet } from '../shared/notices/not-yet';

/** The additional lines, the same at each of their three addresses. */
export const pages: Routes = [notYet('')];

export const inSummary: Routes = [{ path: 'lma', children: pages }];

export const inExtranet: Routes = [{ path: 'lma', children: pages }];
