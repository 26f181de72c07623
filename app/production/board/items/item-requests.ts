import type { ItemProductionStage, ProductionCategory } from '#app/business/production/vocabularies.ts';
import type { Answer, RequestOptions } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';

/** What the service is told of an item. What the person then sees is the caller's: see `useItemActions`. */

type Options = Pick<RequestOptions, 'on401' | 'wasDone'>;

/** Says how an item is made; null sends it back to the unassigned ones. */
export function assignCategory(
  itemId: string,
  productionCategory: ProductionCategory | null,
  options?: Options,
): Promise<Answer<unknown>> {
  return sendChoice(itemPath(itemId, 'assign-category'), { json: { productionCategory }, ...options });
}

export function sendItemStage(itemId: string, stage: ItemProductionStage, options?: Options): Promise<Answer<unknown>> {
  return sendChoice(itemPath(itemId, 'stage'), { json: { stage }, ...options });
}

/** For an item in processing. */
export function saveProcessingFollowUp(itemId: string, day: string): Promise<Answer<unknown>> {
  return sendScheduleDate(itemPath(itemId, 'follow-up-date'), 'processingFollowUpDate', day);
}

/** For anything on the board, for `ScheduleDate`. Without a day there is no date any more. */
export function sendScheduleDate(path: string, field: string, day: string): Promise<Answer<unknown>> {
  // The person may leave the page, and the box with it.
  return sendChoice(path, { json: { [field]: day || null }, keepalive: true, joinMessages: '\n' });
}

function itemPath(itemId: string, part: string): string {
  return `/production/items/${encodeURIComponent(itemId)}/${part}`;
}
