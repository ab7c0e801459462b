import { Routes } from '@angular/router';

/** Pages of the partner videos that a home's plan includes. */
export const benefitPages: Routes = [
  { path: 'disney', loadComponent: () => import('./disney.page').then((m) => m.DisneyPage) },
  {
    path: 'disney-frequent-questions',
    loadComponent: () => import('./frequent-questions.page').then((m) => m.FrequentQuestionsPage),
  },
  {
    path: 'disney-fq-content',
    loadComponent: () => import('./frequent-answer.page').then((m) => m.FrequentAnswerPage),
  },
];
