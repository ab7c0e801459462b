import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';

/** Opens the questions about the partner videos above the page. */
export function partnerQuestions(): () => void {
  const router = inject(Router);
  const queryParams = { filename: 'disney.json', fromDisney: true };
  return () =>
    void router.navigate([`/${MainRoutes.assistance}`, 'assistance-question', 'question_section'], {
      queryParams,
    });
}
