import { Routes } from '@angular/router';

export const inAssistance: Routes = [];

export const inExtranet: Routes = [];
