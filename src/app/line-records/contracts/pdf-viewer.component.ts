import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type { PDFDocumentProxy } from 'pdfjs-dist';
import { PdfSheet } from './pdf-sheet';

/** Factor for larger text: a page for paper is too small to read on a phone. */
const LARGE = 2;

interface OpenedFile {
  pages: PDFDocumentProxy;
  worker: Worker;
}

/** Shows all pages of a PDF file, as wide as there is room, with text that can be selected and read out. */
@Component({
  selector: 'app-pdf-viewer',
  template: `
    <button class="mz-link" (click)="isLarge.set(!isLarge())">
      {{ isLarge() ? 'Ver la página completa' : 'Ampliar el texto' }}
    </button>
    <div #pages class="pages" tabindex="0" role="region" aria-label="Documento"></div>
  `,
  styleUrl: './pdf-viewer.component.css',
  encapsulation: ViewEncapsulation.None, // the pages are not in the template
})
export class PdfViewerComponent {
  /** PDF file in Base64. */
  readonly pdf = input.required<string>();
  /** Emits when the first page shows. */
  readonly drawn = output();
  readonly failed = output<unknown>();

  protected readonly isLarge = signal(false);
  private readonly pages = viewChild.required<ElementRef<HTMLElement>>('pages');
  private file: Promise<OpenedFile> | undefined;
  private drawnWidth = 0;
  private sheets: readonly PdfSheet[] = [];
  private readonly inWindow = new Set<Element>();
  private readonly seen = new IntersectionObserver((entries) => this.follow(entries));

  constructor() {
    effect(() => {
      this.close();
      this.file = this.open(this.pdf());
      this.file.catch(() => undefined); // a failure is reported when the file is drawn
      this.drawnWidth = 0;
    });
    const resized = new ResizeObserver(() => this.draw());
    effect(() => {
      this.pdf();
      this.isLarge();
      this.draw();
    });
    afterNextRender(() => resized.observe(this.pages().nativeElement));
    inject(DestroyRef).onDestroy(() => {
      resized.disconnect();
      this.clear();
      this.close();
    });
  }

  private async open(pdf: string): Promise<OpenedFile> {
    const { getDocument, PDFWorker } = await import('pdfjs-dist/legacy/build/pdf.mjs');
    const data = Uint8Array.from(atob(pdf), (byte) => byte.charCodeAt(0));
    const worker = await startWorker();
    try {
      const task = getDocument({ data, worker: PDFWorker.create({ port: worker }) });
      return { pages: await task.promise, worker };
    } catch (error) {
      worker.terminate();
      throw error;
    }
  }

  /** Draws the file, and again when its width changes, as when the phone is turned. */
  private draw(): void {
    const { file } = this;
    const width = this.pages().nativeElement.clientWidth * (this.isLarge() ? LARGE : 1);
    if (!file || !width || width === this.drawnWidth) return;
    this.drawnWidth = width;
    const isLast = () => file === this.file && width === this.drawnWidth;
    this.drawPages(file, width, isLast).catch((error: unknown) => {
      if (isLast()) this.failed.emit(error);
    });
  }

  private async drawPages(
    opened: Promise<OpenedFile>,
    width: number,
    isLast: () => boolean,
  ): Promise<void> {
    const { pages: file } = await opened;
    const numbers = Array.from({ length: file.numPages }, (_, i) => i + 1);
    const pages = await Promise.all(numbers.map((number) => file.getPage(number)));
    const sheets = pages.map((page) => new PdfSheet(page, width));
    await sheets[0].draw();
    if (!isLast()) return sheets[0].clear();
    this.clear();
    this.sheets = sheets;
    this.pages().nativeElement.replaceChildren(...sheets.map(({ element }) => element));
    for (const { element } of sheets) this.seen.observe(element);
    this.drawn.emit();
  }

  /** Draws the pages in the window and their neighbours only: long documents would need too much memory. */
  private follow(entries: readonly IntersectionObserverEntry[]): void {
    for (const { target, isIntersecting } of entries)
      if (isIntersecting) this.inWindow.add(target);
      else this.inWindow.delete(target);
    const isSeen = (sheet?: PdfSheet) => !!sheet && this.inWindow.has(sheet.element);
    for (const [i, sheet] of this.sheets.entries())
      if ([i - 1, i, i + 1].some((near) => isSeen(this.sheets[near])))
        sheet.draw().catch((error: unknown) => this.failed.emit(error));
      else sheet.clear();
  }

  private clear(): void {
    this.seen.disconnect();
    this.inWindow.clear();
    for (const sheet of this.sheets) sheet.clear();
  }

  private close(): void {
    void this.file?.then(({ worker }) => worker.terminate()).catch(() => undefined);
    this.file = undefined;
  }
}

/**
 * Starts the worker that reads PDF files. On iPhones its file comes with a type that no worker may have, so the app
 * starts a copy of the file with the type of a script.
 */
async function startWorker(): Promise<Worker> {
  const reply = await fetch(new URL('assets/pdf/pdf.worker.min.mjs', document.baseURI));
  if (!reply.ok) throw new Error('The worker for PDF files could not be loaded.');
  const script = new Blob([await reply.arrayBuffer()], { type: 'text/javascript' });
  const url = URL.createObjectURL(script);
  const worker = new Worker(url, { type: 'module' });
  // the address is given up only once the worker has read it
  worker.addEventListener('message', () => URL.revokeObjectURL(url), { once: true });
  return worker;
}
