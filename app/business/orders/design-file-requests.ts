import { type Answer, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { downloadBlob } from '#app/foundation/ui/download.ts';
import type { DesignFile } from './orders.ts';

/** The artwork files of an order item, as every desk attaches, fetches and removes them. */

type Options = Pick<RequestOptions, 'on401' | 'wasDone'>;

/** Adds a file beside those that the item has. The answer may lack the new file's record. */
export function uploadDesignFile(
  itemId: string,
  file: File,
  options?: Options,
): Promise<Answer<{ file?: DesignFile } | null>> {
  const form = new FormData();
  form.append('file', file);
  return request(filesPath(itemId), { form, ...options });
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
