import { type Drawing, newDrawing } from '#app/layout-tools/image-kit/pictures.ts';
import type { FreeLayer } from './layers.ts';

/**
 * Layers that lie still. They are drawn once, and then shown from that drawing until one of them changes: a drag shows
 * the sheet sixty times a second, and only the layer in the hand is another each time.
 */
export class Pile {
  #layers: readonly FreeLayer[] = [];
  #drawing: OffscreenCanvasRenderingContext2D | null = null;

  show(
    context: CanvasRenderingContext2D,
    layers: readonly FreeLayer[],
    draw: (context: Drawing, layer: FreeLayer) => void,
  ): void {
    if (layers.length === 0) return;
    const { width, height } = context.canvas;
    const isSameSheet = this.#drawing?.canvas.height === height;
    const isSame =
      isSameSheet &&
      layers.length === this.#layers.length &&
      layers.every((layer, index) => layer === this.#layers[index]);
    if (!isSame) {
      this.#drawing = newDrawing(width, height);
      for (const layer of layers) draw(this.#drawing, layer);
      this.#layers = layers;
    }
    if (this.#drawing) context.drawImage(this.#drawing.canvas, 0, 0);
  }
}
