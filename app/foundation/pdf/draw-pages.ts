import type { PDFPageProxy } from 'pdfjs-dist';

/**
 * Draws every page of a PDF into a container, one after another, as wide as the container is now. Once `signal` says so
 * it stops and adds nothing more. The renderer is loaded with the first one.
 */
export async function drawPages(file: Blob, container: HTMLElement, signal: AbortSignal): Promise<void> {
  const [renderer, data] = await Promise.all([getRenderer(), file.arrayBuffer()]);
  if (signal.aborted) return;
  const { getDocument, worker, failed } = renderer;
  const opening = getDocument({ data, worker });
  signal.addEventListener('abort', () => opening.destroy());
  const document = await Promise.race([opening.promise, failed]);

  const width = container.clientWidth;
  for (let number = 1; number <= document.numPages; number++) {
    const canvas = await drawPage(await document.getPage(number), width);
    if (signal.aborted) return;
    container.append(canvas);
  }
}

async function drawPage(page: PDFPageProxy, width: number): Promise<HTMLCanvasElement> {
  const scale = (width / page.getViewport({ scale: 1 }).width) * (window.devicePixelRatio || 1);
  const viewport = page.getViewport({ scale });
  const canvas = document.createElement('canvas');
  canvas.width = Math.floor(viewport.width);
  canvas.height = Math.floor(viewport.height);
  canvas.className = 'w-full bg-white shadow';
  await page.render({ canvas, viewport }).promise;
  return canvas;
}

let renderer: ReturnType<typeof loadRenderer> | null = null;

/** One for the whole window. When it can't be loaded, the next preview tries again. */
function getRenderer(): ReturnType<typeof loadRenderer> {
  renderer ??= loadRenderer();
  renderer.catch(forgetRenderer);
  return renderer;
}

function forgetRenderer(): void {
  renderer = null;
}

async function loadRenderer() {
  // The builds for older browsers, which phones still have.
  const [{ getDocument, PDFWorker }, { default: RendererWorker }] = await Promise.all([
    import('pdfjs-dist/legacy/build/pdf.mjs'),
    import('pdfjs-dist/legacy/build/pdf.worker.mjs?worker'),
  ]);
  const port = new RendererWorker();
  // A worker whose code can't be fetched would never answer.
  const failed = new Promise<never>((_, reject) => {
    port.addEventListener('error', ({ message }) => {
      forgetRenderer();
      reject(new Error(message || "The renderer's worker didn't start."));
    });
  });
  failed.catch(() => {});
  return { getDocument, worker: PDFWorker.create({ port }), failed };
}
