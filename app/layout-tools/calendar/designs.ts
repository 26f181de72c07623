import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { findChanged } from '#app/layout-tools/image-kit/changed-files.ts';
import { type CalendarAsset, type CalendarRecord, findAsset } from './records.ts';
import type { Calendars } from './use-calendars.ts';

/** The images that the service keeps for the slots of a calendar. */

export function designPath(calendarId: string, slot: string): string {
  return `/sticker-sheet/calendars/${encodeURIComponent(calendarId)}/assets/${encodeURIComponent(slot)}`;
}

/** Gives what went wrong, or an empty text. */
export async function uploadDesign(calendarId: string, slot: string, file: File, lists: Calendars): Promise<string> {
  const changed = await findChanged([{ file }]);
  if (changed) return changed;
  const form = new FormData();
  form.append('file', file);
  const find = (calendars?: CalendarRecord[]) =>
    findAsset(
      calendars?.find(({ id }) => id === calendarId),
      slot,
    );
  const answer = await sendChoice(designPath(calendarId, slot), {
    method: 'PUT',
    form,
    on401: 'refuse',
    wasDone: async () => hasArrived(file.name, find(lists.calendars.data), find(await lists.reload())),
  });
  return answer.ok ? '' : failureText(answer, `Upload failed (HTTP ${answer.status})`);
}

/** Whether a slot has the file that was sent to it in place of what stood there before. */
export function hasArrived(fileName: string, before?: CalendarAsset, now?: CalendarAsset): boolean {
  return now?.fileName === fileName && now.uploadedAt !== before?.uploadedAt;
}

/** One calendar's designs, by slot: those of a print are half a gigabyte. */
const loaded = { calendarId: '', designs: new Map<string, { uploadedAt: string; image: Blob }>() };

/** A slot's image, or null when it has none. What was loaded once is kept until another calendar is loaded. */
export async function loadDesign(calendar: CalendarRecord, slot: string): Promise<Blob | null> {
  const asset = findAsset(calendar, slot);
  if (!asset) return null;
  if (loaded.calendarId !== calendar.id) {
    loaded.calendarId = calendar.id;
    loaded.designs = new Map();
  }
  const { designs } = loaded;
  const known = designs.get(slot);
  if (known?.uploadedAt === asset.uploadedAt) return known.image;
  const path = designPath(calendar.id, slot);
  const image = await fetchPatiently(asset, () => request<Blob>(path, { read: 'blob', on401: 'refuse' }));
  designs.set(slot, { uploadedAt: asset.uploadedAt, image });
  return image;
}

const ASSET_FETCH_TRIES = 3;
const WAIT_MS = 1500;

/** Tries again after a dropped connection or a server in trouble. Any other refusal is final. */
export async function fetchPatiently(
  { slot, fileName }: Pick<CalendarAsset, 'slot' | 'fileName'>,
  fetchOnce: () => Promise<Answer<Blob>>,
): Promise<Blob> {
  for (let attempt = 1; ; attempt++) {
    const answer = await fetchOnce();
    if (answer.ok) return answer.body;
    // A good status without a body: it broke off on the way.
    const isDropped = answer.failure !== undefined || answer.status === null;
    const isLast = attempt === ASSET_FETCH_TRIES;
    if (!isDropped && (isLast || (answer.status ?? 0) < 500)) {
      throw new Error(`Could not load ${slot} (HTTP ${answer.status})`);
    }
    if (isLast) {
      throw new Error(
        `Could not load image "${fileName}" (${slot}) — the connection dropped. Click again to continue; images already loaded are kept.`,
      );
    }
    await new Promise((resolve) => setTimeout(resolve, WAIT_MS * attempt));
  }
}

/** A warning for a file that shows nothing; it is taken all the same. */
export async function checkImageReadable(file: File): Promise<string> {
  try {
    (await createImageBitmap(file)).close();
    return '';
  } catch {
    return 'This image could not be read by the browser.';
  }
}
