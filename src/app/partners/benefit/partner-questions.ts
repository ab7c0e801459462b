import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';
import { AssistanceRoutes } from '../../core/constants/routes';

/** Opens the answers about the partner videos, above the page. */
export function partnerQuestions(): () => void {
  const router = inject(Router);
  const { assistance_question: questions, question_section: section } = AssistanceRoutes;
  const queryParams = { filename: 'disney.json', fromDisney: true };
  return () =>
    void router.navigate([`/${MainRoutes.assistance}`, questions, section], { queryParams });
}
