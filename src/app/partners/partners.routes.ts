import { Routes } from '@angular/router';
import { notYet, notYetLink } from '../shared/notices/not-yet';

export const inStore: Routes = [];

export const inIntranet: Routes = [
  notYet('zunfo'),
  notYet('disney'),
  notYet('disney-frequent-questions'),
  notYet('disney-fq-content'),
];

export const inSummary: Routes = [
  notYet('view-amazon'),
  notYet('amazon-terms'),
  notYet('view-amazon-suscriber'),
  notYet('view-amazon-process'),
  notYet('view-amazon-no'),
  notYet('view-amazon-payments'),
  notYet('view-amazon-ups'),
  notYet('amazon-cancel'),
  notYet('amazon-cancel-bye'),
  notYet('amazon-cancel-message'),
  notYet('amazon-cancel-retry'),
  notYet('amazon-stopper-mobile'),
];

export const inLinks: Routes = [notYetLink('zunfo-external/:encryptedParam')];
