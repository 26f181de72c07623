/*
 * Attaches artwork to order items, serves it and deletes it. Each file lives in two places that
 * must be changed together: its record in the item's list, and its bytes in a map under the stored
 * name. The record decides whether a file exists; the bytes may be absent, as with the samples.
 */
import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import type { DesignFile } from '#app/business/orders/orders.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findItem, noteInJourney } from '#sandbox/business/orders.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** The bytes of what was uploaded, by the name of the stored file. */
const uploadedFiles = (): Map<string, File> => new Map();

/** Stands in the place of the samples' artwork, which nobody drew. */
const SAMPLE_PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 252 144]>>endobj
trailer<</Root 1 0 R>>
%%EOF`;

/** The artwork of order items. */
export const designFiles: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const uploads = store.use(uploadedFiles);

  on('POST', '/orders/items/:id/design-files', ({ params, form, user }) => {
    const { order, item } = findItem(business, params.id);
    const upload = form?.get('file');
    if (!(upload instanceof File)) throw new Refusal(400, 'Choose a file.');
    if (upload.size === 0) throw new Refusal(400, `${upload.name} is empty.`);
    // The stored name is a random id with the ending in lower case, so two uploads of Logo.PDF get
    // different names that both end in .pdf.
    const file: DesignFile = {
      filename: randomUUID() + extname(upload.name).toLowerCase(),
      originalName: upload.name,
      size: upload.size,
    };
    uploads.set(file.filename, upload);
    item.designFiles.push(file);
    noteInJourney(order, user, { reason: `Design file "${file.originalName}" attached to ${item.productName}` });
    return { file };
  });

  on('GET', '/orders/items/:id/design-files/:filename', ({ params }) => {
    const file = findFile(params);
    const upload = uploads.get(file.filename);
    // Without uploaded bytes the answer is one blank page of 252 by 144 points, which is 3.5 by 2
    // inches. An upload with an empty type is also sent as a PDF, since || passes over empty text.
    return new Response(upload ?? SAMPLE_PDF, { headers: { 'Content-Type': upload?.type || 'application/pdf' } });
  });

  on('DELETE', '/orders/items/:id/design-files/:filename', ({ params, user }) => {
    const file = findFile(params);
    const { order, item } = findItem(business, params.id);
    // Compares the records themselves, which works because findFile hands back the very object
    // from this list.
    item.designFiles = item.designFiles.filter((candidate) => candidate !== file);
    uploads.delete(file.filename);
    noteInJourney(order, user, { reason: `Design file "${file.originalName}" deleted from ${item.productName}` });
  });

  // Looks only among the files of the given item, so the name of another item's file is answered
  // with 404.
  function findFile({ id, filename }: Record<string, string>): DesignFile {
    const file = findItem(business, id).item.designFiles.find((candidate) => candidate.filename === filename);
    if (!file) throw new Refusal(404, 'This file no longer exists.');
    return file;
  }
};
