import { Routes } from '@angular/router';
import { notYet, notYetLink } from '../shared/notices/not-yet';
import { amazonPages } from './amazon/amazon.routes';

export const inStore: Routes = [];

export const inIntranet: Routes = [
  notYet('zunfo'),
  notYet('disney'),
  notYet('disney-frequent-questions'),
  notYet('disney-fq-content'),
];

export const inSummary: Routes = amazonPages;

export const inLinks: Routes = [notYetLink('zunfo-external/:encryptedParam')];
