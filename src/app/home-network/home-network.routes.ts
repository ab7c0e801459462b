import { Routes } from '@angular/router';
import { notYet } from '../shared/notices/not-yet';

export const inAssistance: Routes = [];

export const inIntranet: Routes = [notYet('gestion-hogar')];
