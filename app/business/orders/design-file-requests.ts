import { type Answer, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { type FileFacts, sendFileOnce } from '#app/foundation/service/send-file-once.ts';
import { inList, type Reading } from '#app/foundation/service/send-once.ts';
import type { KeptTries } from '#app/foundation/service/use-tries.ts';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import type { DesignFile } from './orders.ts';

/** The artwork files of an order item, as every desk attaches, fetches and removes them. */

type Options = Pick<RequestOptions, 'on401' | 'wasDone'>;

type Upload = Pick<Options, 'on401'> & {
  /** The files of the item on the screen. */
  known: readonly DesignFile[];
  /** Reads them anew. */
  read: () => Promise<Reading<readonly DesignFile[]>>;
  tries: KeptTries;
};

/** Adds a file beside those that the item has, once. The answer may lack the new file's record. */
export function uploadDesignFile(
  itemId: string,
  file: File,
  { known, read, tries, on401 }: Upload,
): Promise<Answer<{ file?: DesignFile } | null>> {
  const form = new FormData();
  form.append('file', file);
  const evidence = inList<FileFacts, DesignFile>({
    readKnown: async () => new Set(known.map(({ filename }) => filename)),
    read,
    idOf: ({ filename }) => filename,
    isSent: ({ originalName, size }, sent) => originalName === sent.name && size === sent.size,
  });
  return sendFileOnce(tries, itemId, file, evidence, () => request(filesPath(itemId), { form, on401 }));
}

/** Saves a file on the device, under the name that it had when it was attached. */
export async function downloadDesignFile(
  itemId: string,
  filename: string,
  originalName: string,
  options?: Options,
): Promise<Answer<Blob>> {
  const answer = await request<Blob>(filePath(itemId, filename), { read: 'blob', ...options });
  if (answer.ok) downloadBlob(originalName, answer.body);
  return answer;
}

export function deleteDesignFile(itemId: string, filename: string, options?: Options): Promise<Answer<unknown>> {
  return request(filePath(itemId, filename), { method: 'DELETE', ...options });
}

function filesPath(itemId: string): string {
  return `/orders/items/${encodeURIComponent(itemId)}/design-files`;
}

function filePath(itemId: string, filename: string): string {
  return `${filesPath(itemId)}/${encodeURIComponent(filename)}`;
}
