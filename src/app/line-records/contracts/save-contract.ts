import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { finalize, Observable, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { CONTRACTS } from '../addresses';
import { ContractPdfService } from './contract-pdf.service';
import { ContractSummary } from './contract-summary';

/**
 * Gives a page the function that saves a contract; `pdf` is its file, if the page has it. The function returns false
 * while another contract is being saved.
 */
export function saveContract(): (contract: ContractSummary, pdf?: string) => boolean {
  const files = inject(ContractPdfService);
  const router = inject(Router);
  const cover = coverBelowHeader();
  const left = pageLeft();
  let isSaving = false;
  return (contract, pdf) => {
    if (isSaving) return false;
    isSaving = true;
    const saved: Observable<void> = pdf ? files.downloadAuto(pdf) : files.download(contract);
    cover(saved)
      .pipe(
        takeUntil(left),
        finalize(() => (isSaving = false)),
      )
      .subscribe({
        error: (error: unknown) => {
          if (!isHandled(error)) void router.navigate([CONTRACTS, 'error']);
        },
      });
    return true;
  };
}
