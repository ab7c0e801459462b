import { Routes } from '@angular/router';
import { notYet, notYetLink } from '../shared/notices/not-yet';
import { amazonPages } from './amazon/amazon.routes';
import { benefitPages } from './benefit/benefit.routes';

export const inStore: Routes = [];

export const inIntranet: Routes = [notYet('zunfo'), ...benefitPages];

export const inSummary: Routes = amazonPages;

export const inLinks: Routes = [notYetLink('zunfo-external/:encryptedParam')];
