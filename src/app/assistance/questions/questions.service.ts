import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ContentService } from '../../core/content.service';
import { ProductService } from '../../core/products/product.service';

/** Group of questions, in the operator's index for a kind of product. */
export interface FaqSectionEntry {
  id?: unknown;
  title?: string;
  /** File of its questions: "redes.json". */
  fileName?: string;
  imageUrl?: string;
  description?: string;
  state?: boolean;
}

export interface FaqQuestionEntry {
  id: unknown;
  question: string;
  /** Answer, with bold words and links. */
  description: string;
}

/** Loads questions and answers, which the operator changes without a new version. A missing file is empty. */
@Injectable({ providedIn: 'root' })
export class QuestionsService {
  private readonly content = inject(ContentService);
  private readonly productService = inject(ProductService);

  getSections(): Observable<FaqSectionEntry[]> {
    const kind = this.productService.selectedProduct.current?.productID ?? 0;
    return this.listOf(this.content.getStorage(kind, 'SECTION_QUESTION'));
  }

  getQuestions(fileName: string): Observable<FaqQuestionEntry[]> {
    return this.listOf<FaqQuestionEntry>(this.content.getStorage(fileName, 'SECTION_FAQ')).pipe(
      map((list) => list.filter(({ question, description }) => question && description)),
    );
  }

  private listOf<T>(file: Observable<unknown>): Observable<T[]> {
    return file.pipe(
      map((list) => (Array.isArray(list) ? (list as (T | null)[]).filter(isThere<T>) : [])),
      catchError(() => of([])),
    );
  }
}

const isThere = <T>(entry: T | null): entry is T => entry !== null;
