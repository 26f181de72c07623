import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { readText } from '#app/foundation/ui/files/read-file.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { holdWindowDuring } from '#app/foundation/ui/unsaved/hold-window.ts';
import type { ContactImportResult } from '#app/marketing/broadcasts/records.ts';
import { reloadMarketing } from '#app/marketing/broadcasts/use-marketing.ts';
import type { Outcome } from '#app/marketing/outcome.tsx';
import { type ContactRow, readContactRows } from './contact-rows.ts';

/** As many as the service takes at once. */
const BATCH = 1000;

type ContactImport = {
  /** What is pasted, or read from a file. */
  text: string;
  fileName: string;
  outcome: Outcome | null;
  /** How far it has come; empty while nothing is being imported. */
  progress: string;
};

const NOTHING: ContactImport = { text: '', fileName: '', outcome: null, progress: '' };

/*
 * Thousands of contacts take minutes, and go on when the page is left. So the import stands here, where the page finds it
 * again: a second one never runs beside it, and what failed can be sent anew.
 */
const latest = lastingState(NOTHING);

export const useContactImport = latest.useLatest;

export function changeImport(part: Partial<ContactImport>): void {
  latest.change((last) => ({ ...last, ...part }));
}

/** For who has read how it went: nothing more waits here, and would hold up a new version of the product. */
export function forgetDoneImport(): void {
  latest.change((last) => (last.text || last.progress ? last : NOTHING));
}

/** Puts the text of a file where it can be looked at before it is sent. */
export async function openContactFile(file: File): Promise<void> {
  if (!file.name.toLowerCase().endsWith('.csv')) return fail('Please choose a .csv file.');
  const read = await readText(file);
  if ('problem' in read) return fail(read.problem);
  const loaded = `${file.name} loaded. Click Import Contacts to save it.`;
  changeImport({ text: read.text, fileName: file.name, outcome: { tone: 'success', text: loaded } });
}

/** Sends what stands in the text, unless that is under way already. */
export async function importContacts(): Promise<void> {
  const { text, progress } = latest.get();
  if (progress) return;
  const found = readContactRows(text);
  if ('problem' in found) return fail(found.problem);
  changeImport({ outcome: null });
  await holdWindowDuring(() => sendRows(found.rows));
  await reloadMarketing();
}

/** Sends the contacts batch after batch, up to the first that fails. */
async function sendRows(rows: readonly ContactRow[]): Promise<void> {
  const totals = { success: 0, updated: 0, skipped: 0 };
  for (let sent = 0; sent < rows.length; ) {
    const batch = rows.slice(sent, sent + BATCH);
    sent += batch.length;
    changeImport({ progress: `Importing ${formatNumber(sent)} of ${formatNumber(rows.length)} contacts...` });
    const answer = await request<ContactImportResult | null>('/marketing/contacts/import', {
      json: { rows: batch },
      on401: 'refuse',
    });
    if (!answer.ok) return fail(failureText(answer, `Import failed with status ${answer.status}`));
    for (const name of ['success', 'updated', 'skipped'] as const) totals[name] += readAmount(answer.body?.[name]) ?? 0;
  }
  const [imported, updated, skipped] = [totals.success, totals.updated, totals.skipped].map((count) =>
    formatNumber(count),
  );
  const text = `Imported ${imported}, updated ${updated}, skipped ${skipped}.`;
  changeImport({ ...NOTHING, outcome: { tone: 'success', text } });
}

function fail(text: string): void {
  const isToldHere = latest.isShown();
  changeImport({ outcome: isToldHere ? { tone: 'error', text } : null, progress: '' });
  if (!isToldHere) showMessage(text, { title: latest.get().fileName || 'Import of contacts' });
}
