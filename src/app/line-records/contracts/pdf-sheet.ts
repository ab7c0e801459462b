import type { PDFPageProxy, RenderTask } from 'pdfjs-dist';

/** Dots per pixel at most: more make no visible difference. */
const SHARPEST = 2;

/** Page of a document. Its place in the layout stays; the drawing takes memory only while it is needed. */
export class PdfSheet {
  readonly element = document.createElement('section');
  private readonly viewport;
  private canvas?: HTMLCanvasElement;
  private drawing?: RenderTask;

  constructor(
    private readonly page: PDFPageProxy,
    width: number,
  ) {
    const scale = width / page.getViewport({ scale: 1 }).width;
    this.viewport = page.getViewport({ scale });
    this.element.style.setProperty('--total-scale-factor', String(scale));
    this.element.style.width = `${width}px`;
    this.element.style.height = `${this.viewport.height}px`;
  }

  async draw(): Promise<void> {
    if (this.canvas) return;
    const { page, viewport } = this;
    const canvas = (this.canvas = document.createElement('canvas'));
    const words = document.createElement('div');
    words.className = 'textLayer';
    this.element.replaceChildren(canvas, words);
    const sharpness = Math.min(devicePixelRatio, SHARPEST);
    canvas.width = Math.round(viewport.width * sharpness);
    canvas.height = Math.round(viewport.height * sharpness);
    const transform = [sharpness, 0, 0, sharpness, 0, 0];
    this.drawing = page.render({ canvas, viewport, transform });
    try {
      await this.drawing.promise;
      const { TextLayer } = await import('pdfjs-dist/legacy/build/pdf.mjs');
      if (this.canvas !== canvas) return;
      const textContentSource = page.streamTextContent();
      await new TextLayer({ textContentSource, container: words, viewport }).render();
    } catch (error) {
      if (this.canvas === canvas) throw error; // otherwise it was cleared meanwhile
    }
  }

  clear(): void {
    const { canvas } = this;
    if (!canvas) return;
    this.canvas = undefined;
    this.drawing?.cancel();
    canvas.width = 0; // some phones keep the memory of a canvas that was removed
    this.element.replaceChildren();
    this.page.cleanup();
  }
}
