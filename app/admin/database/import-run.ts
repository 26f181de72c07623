import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { LOST_WRITE_WARNING, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { holdWindowDuring } from '#app/foundation/ui/unsaved/hold-window.ts';
import { fitsTable, type ImportLine, importReport, readImport } from './csv-import.ts';
import { friendlyDbError, tableLabel } from './records.ts';

type ImportRun = {
  file: { name: string; isBlank: boolean; count: number } | null;
  /** What is still to be sent: all of the file, then what was refused or not yet tried. */
  waiting: readonly ImportLine[];
  /** Rows whose answer got lost. They are never sent again. */
  doubtful: readonly number[];
  report: { text: string; isGood: boolean } | null;
  isRunning: boolean;
};

const NOTHING: ImportRun = { file: null, waiting: [], doubtful: [], report: null, isRunning: false };

/*
 * A file takes minutes, and goes on when its window or the page is closed. So each table's import stands here, where it
 * is found again.
 */
const imports = new Map<string, ReturnType<typeof lastingState<ImportRun>>>();

export function importOf(table: string) {
  const found = imports.get(table) ?? lastingState(NOTHING);
  imports.set(table, found);
  const change = (part: Partial<ImportRun>) => found.change((latest) => ({ ...latest, ...part }));
  return {
    useLatest: found.useLatest,
    /** False for a file that doesn't fit the table, which isn't taken. An empty list of columns fits any. */
    open: (name: string, text: string, columns: readonly string[]): boolean => {
      const waiting = readImport(text);
      if (!fitsTable(waiting, columns)) return false;
      change({ ...NOTHING, file: { name, isBlank: text.trim() === '', count: waiting.length }, waiting });
      return true;
    },
    /** Keeps what was begun and isn't finished: chosen anew, the file would make its first rows twice. */
    close: () => {
      const { isRunning, report, waiting } = found.get();
      if (!isRunning && (!report || waiting.length === 0)) change(NOTHING);
    },
    /** Tells whether anything of it may be stored now. */
    run: async (): Promise<boolean> => {
      const { waiting, doubtful, isRunning } = found.get();
      if (isRunning) return false;
      change({ isRunning: true, report: null });
      const sent = await holdWindowDuring(() => sendLines(table, waiting));
      const doubts = [...doubtful, ...sent.doubtful];
      const text = [importReport(sent.imported, waiting.length, sent.errors), ...notes(doubts, sent.left.length)];
      const report = { text: text.join('\n\n'), isGood: sent.imported === waiting.length };
      change({ isRunning: false, report, waiting: [...sent.refused, ...sent.left], doubtful: doubts });
      if (!found.isShown()) showMessage(report.text, { title: `Bulk Import — ${tableLabel(table)}` });
      return sent.imported + sent.doubtful.length > 0;
    },
  };
}

/** Sends one record after another, up to the first that gets no answer. */
async function sendLines(table: string, lines: readonly ImportLine[]) {
  const refused: ImportLine[] = [];
  const errors: string[] = [];
  for (const [place, line] of lines.entries()) {
    const answer = await request(`/admin/db/table/${encodeURIComponent(table)}`, {
      json: line.record,
      on401: 'refuse',
    });
    if (answer.ok) continue;
    const imported = place - refused.length;
    if (answer.status === null) {
      errors.push(`Row ${line.row}: Network error`);
      if (!answer.isLost) return { imported, refused, errors, doubtful: [], left: lines.slice(place) };
      settleLostWrite();
      return { imported, refused, errors, doubtful: [line.row], left: lines.slice(place + 1) };
    }
    errors.push(`Row ${line.row}: ${friendlyDbError(answer.message || JSON.stringify(answer.body))}`);
    refused.push(line);
  }
  return { imported: lines.length - refused.length, refused, errors, doubtful: [], left: [] };
}

function notes(doubtful: readonly number[], left: number): string[] {
  const rows = doubtful.length === 1 ? 'Row' : 'Rows';
  const waiting = left === 1 ? '1 more row waits' : `${left} more rows wait`;
  return [
    ...(doubtful.length > 0 ? [`${rows} ${doubtful.join(', ')}: ${LOST_WRITE_WARNING}`] : []),
    ...(left > 0 ? [`Stopped there. ${waiting}: press "Import Records" to go on.`] : []),
  ];
}
