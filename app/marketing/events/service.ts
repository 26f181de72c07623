import { hasGone } from '#app/foundation/service/has-gone.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { HELD_BACK } from '#app/foundation/service/send-once.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';

/** How every request of this screen takes a refusal. */
export const REFUSAL = { on401: 'refuse', joinMessages: ',' } as const;

type List<Item> = Pick<ServiceLoad<Item[]>, 'reload' | 'reloadIfOld'>;

/** What the service takes with a picture: texts and marks as they were typed, and the file if one was chosen. */
export function formOf(typed: object, pictureField: string, file: File | null): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(typed)) form.set(name, String(value));
  if (file) form.set(pictureField, file);
  return form;
}

type NewRecord = Pick<RequestOptions, 'form' | 'json'> & {
  /** By which the list shows that it is there, whatever else is sent. */
  typed: object;
  /** For a refusal without words of its own. */
  refused: string;
  /** Asks the person, if need be. One that has arrived after all is in no question. */
  isMeant?: () => Promise<boolean>;
};

/**
 * Adds records to a list, and reads that anew. Each call gives what went wrong, or null; an empty text where the person
 * has held it back.
 */
export function useAddRecord<Item extends { id: string }>(path: string, list: List<Item>) {
  const sendNew = useSendNew<Item, object>({
    list: list,
    isSent: holdsSent,
  });
  return async ({ typed, refused, isMeant, ...body }: NewRecord): Promise<string | null> => {
    const sent = await sendNew(typed, async () =>
      !isMeant || (await isMeant()) ? request(path, { ...body, ...REFUSAL }) : HELD_BACK,
    );
    if (sent === HELD_BACK) return '';
    if (!sent.ok) return failureText(sent, refused);
    await list.reload();
    return null;
  };
}

/** Deletes a record and reads its list anew: someone else may have been quicker. */
export async function deleteRecord<Item extends { id: string }>(
  path: string,
  id: string,
  list: List<Item>,
  refused: string,
): Promise<{ isGone: boolean; problem: string | null }> {
  const answer = await request(`${path}/${encodeURIComponent(id)}`, {
    method: 'DELETE',
    wasDone: async () => hasGone(await list.reload(), id),
    ...REFUSAL,
  });
  const isAnswered = answer.ok || answer.status !== null;
  const isGone = isAnswered && hasGone(await list.reload(), id);
  return { isGone: answer.ok || isGone, problem: answer.ok ? null : failureText(answer, refused) };
}
