import { failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';

/** How every request of this screen takes a refusal. */
export const REFUSAL = { on401: 'refuse', joinMessages: ',' } as const;

type List<Item> = Pick<ServiceLoad<Item[]>, 'data' | 'reload'>;

/** What the service takes with a picture: texts and marks as they were typed, and the file if one was chosen. */
export function formOf(typed: object, pictureField: string, file: File | null): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(typed)) form.set(name, String(value));
  if (file) form.set(pictureField, file);
  return form;
}

type NewRecord<Item> = Pick<RequestOptions, 'form' | 'json'> & {
  /** Knows it again in the list. */
  isSame: (item: Item) => boolean;
  /** For a refusal without words of its own. */
  refused: string;
};

/**
 * Adds a record and reads its list anew. When the answer got lost, the list tells whether it is there. Gives what went
 * wrong, or null.
 */
export async function addRecord<Item extends { id: string }>(
  path: string,
  list: List<Item>,
  { isSame, refused, ...body }: NewRecord<Item>,
): Promise<string | null> {
  const before = list.data && new Set(list.data.map(({ id }) => id));
  const answer = await request(path, { ...body, ...REFUSAL });
  const { data } = answer.ok || answer.isLost ? await list.reload() : {};
  if (answer.ok || (before && data?.some((item) => !before.has(item.id) && isSame(item)))) return null;
  return failureText(answer, refused);
}

/** Deletes a record and reads its list anew: someone else may have been quicker, or only the answer got lost. */
export async function deleteRecord<Item extends { id: string }>(
  path: string,
  id: string,
  list: List<Item>,
  refused: string,
): Promise<{ isGone: boolean; problem: string | null }> {
  const answer = await request(`${path}/${encodeURIComponent(id)}`, { method: 'DELETE', ...REFUSAL });
  const isSent = answer.ok || answer.isLost || answer.status !== null;
  const { data, isSuccess = false } = isSent ? await list.reload() : {};
  const isGone = answer.ok || (isSuccess && !data?.some((item) => item.id === id));
  const isDone = answer.ok || (answer.isLost && isGone);
  return { isGone, problem: isDone ? null : failureText(answer, refused) };
}
