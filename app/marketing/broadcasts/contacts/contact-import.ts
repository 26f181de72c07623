import { useSyncExternalStore } from 'react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { readText } from '#app/foundation/ui/read-file.ts';
import type { ContactImportResult } from '#app/marketing/broadcasts/records.ts';
import type { Outcome } from '#app/marketing/outcome.tsx';
import { readContactRows } from './contact-rows.ts';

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
let latest = NOTHING;
const readers = new Set<() => void>();

export function useContactImport(): ContactImport {
  return useSyncExternalStore(subscribe, getLatest, () => NOTHING);
}

export function changeImport(part: Partial<ContactImport>): void {
  latest = { ...latest, ...part };
  for (const onChange of readers) onChange();
}

/** Puts the text of a file where it can be looked at before it is sent. */
export async function openContactFile(file: File): Promise<void> {
  if (!file.name.toLowerCase().endsWith('.csv')) return fail('Please choose a .csv file.');
  const text = await readText(file);
  if (text === null) return fail('Could not read this CSV file. Please try again.');
  const loaded = `${file.name} loaded. Click Import Contacts to save it.`;
  changeImport({ text, fileName: file.name, outcome: { tone: 'success', text: loaded } });
}

/** Sends the contacts batch after batch, up to the first that fails. */
export async function importContacts(): Promise<void> {
  if (latest.progress) return;
  const found = readContactRows(latest.text);
  if ('problem' in found) return fail(found.problem);
  const { rows } = found;
  const totals = { success: 0, updated: 0, skipped: 0 };
  changeImport({ outcome: null });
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
  changeImport({ outcome: { tone: 'error', text }, progress: '' });
}

function getLatest(): ContactImport {
  return latest;
}

function subscribe(onChange: () => void): () => void {
  readers.add(onChange);
  return () => readers.delete(onChange);
}
