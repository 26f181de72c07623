/*
 * Offers `buildStickerPdf` as a worker's task, and its type to callers.
 */
import { serveWork } from '#app/layout-tools/image-kit/serve-work.ts';
import { buildStickerPdf } from './sticker-pdf.ts';

const stickerWork = { buildStickerPdf };
export type StickerWork = typeof stickerWork;

serveWork(stickerWork);
