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

/** A page for paper is too small to read on a phone. */
const LARGE = 2;
/** More dots than this no eye sees, and long documents would need too much memory. */
const SHARPEST = 2;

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
  encapsulation: ViewEncapsulation.None, // the pages are drawn by hand
})
export class PdfViewerComponent {
  /** In Base64. */
  readonly pdf = input.required<string>();
  /** The first page shows. */
  readonly drawn = output();
  readonly failed = output<unknown>();

  protected readonly isLarge = signal(false);
  private readonly pages = viewChild.required<ElementRef<HTMLElement>>('pages');
  private file: Promise<PDFDocumentProxy> | undefined;
  private drawnWidth = 0;

  constructor() {
    effect(() => {
      void this.close();
      this.file = this.open(this.pdf());
      this.file.catch(() => undefined); // told when it is drawn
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
      void this.close();
    });
  }

  private async open(pdf: string): Promise<PDFDocumentProxy> {
    const { getDocument, GlobalWorkerOptions } = await import('pdfjs-dist/legacy/build/pdf.mjs');
    GlobalWorkerOptions.workerSrc = new URL('assets/pdf/pdf.worker.min.mjs', document.baseURI).href;
    const data = Uint8Array.from(atob(pdf), (byte) => byte.charCodeAt(0));
    return getDocument({ data }).promise;
  }

  /** Again whenever there is another room, as after the phone was turned. */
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
    opened: Promise<PDFDocumentProxy>,
    width: number,
    isLast: () => boolean,
  ): Promise<void> {
    const file = await opened;
    const { TextLayer } = await import('pdfjs-dist/legacy/build/pdf.mjs');
    const sharpness = Math.min(devicePixelRatio, SHARPEST);
    const pages = document.createElement('div');
    for (let number = 1; number <= file.numPages; number++) {
      const page = await file.getPage(number);
      if (!isLast()) return;
      const scale = width / page.getViewport({ scale: 1 }).width;
      const viewport = page.getViewport({ scale });
      const sheet = document.createElement('section');
      const canvas = document.createElement('canvas');
      const words = document.createElement('div');
      words.className = 'textLayer';
      sheet.style.setProperty('--total-scale-factor', String(scale));
      sheet.style.width = `${width}px`;
      sheet.append(canvas, words);
      pages.append(sheet);
      canvas.width = Math.round(viewport.width * sharpness);
      canvas.height = Math.round(viewport.height * sharpness);
      await page.render({ canvas, viewport, transform: [sharpness, 0, 0, sharpness, 0, 0] })
        .promise;
      if (!isLast()) return;
      if (number === 1) {
        this.pages().nativeElement.replaceChildren(pages);
        this.drawn.emit();
      }
      const textContentSource = page.streamTextContent();
      await new TextLayer({ textContentSource, container: words, viewport }).render();
    }
  }

  private async close(): Promise<void> {
    const file = this.file;
    this.file = undefined;
    await file?.then((opened) => opened.loadingTask.destroy()).catch(() => undefined);
  }
}
