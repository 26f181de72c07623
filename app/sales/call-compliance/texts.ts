/*
 * Turns records and service answers into the sentences and figures that the call compliance
 * screens show. The functions hold no state and send nothing; the notices take the body of an
 * answer, the others a list entry. A null answer still yields a full sentence, because a request
 * can succeed without a body that could be read.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import type { CallLogImport, ComplianceAgent, ContactsAnswer, StatementAnswer } from './records.ts';

/** What came of a statement; of an answer that couldn't be read only that it is there. */
export function statementNotice(answer: StatementAnswer | null): string {
  if (!answer) return 'The statement was imported.';
  const { rowsFound, fileName, ownerNumber, rowsImported, duplicatesSkipped = 0, agent } = answer;
  // Checked before the import sentence, as a statement without an agent has no name to put after
  // "matched to".
  if (answer.needsAgentAssignment) {
    return `Found ${rowsFound} calls in "${fileName}" — number ${ownerNumber || 'unknown'} didn't match any agent's phone. Assign it manually below.`;
  }
  // Prepared in any case but added just for a count above 0; a missing count reads as 0.
  const skipped = ` ${duplicatesSkipped} calls were already imported previously (overlapping period) and were skipped.`;
  return `Imported ${rowsImported} new calls from "${fileName}" — matched to ${agent?.fullName}.${duplicatesSkipped > 0 ? skipped : ''}`;
}

export function contactsNotice(answer: ContactsAnswer | null): string {
  if (!answer) return 'The contacts were imported.';
  const { rowsFound, created, updated, unmatchedTags = [] } = answer;
  const unmatched = unmatchedTags.length > 0 ? ` Tags with no matching agent: ${unmatchedTags.join(', ')}.` : '';
  return `Imported ${rowsFound} contacts (${created} new, ${updated} updated).${unmatched}`;
}

export function assignmentNotice(answer: StatementAnswer | null, agentName: string): string {
  const { agent, rowsImported, duplicatesSkipped = 0 } = answer ?? {};
  // Compared with undefined and not by truth, so an answer with 0 rows still says "0 calls
  // imported".
  const imported = rowsImported === undefined ? '' : ` — ${rowsImported} calls imported`;
  const skipped = ` ${duplicatesSkipped} were already present (duplicates) and were skipped.`;
  return `Assigned to ${agent?.fullName ?? agentName}${imported}.${duplicatesSkipped > 0 ? skipped : ''}`;
}

export function callCount({ _count, rowsImported }: CallLogImport): number {
  // With ||, a held count of 0 falls back to rowsImported just as a missing _count does.
  return _count?.records || rowsImported;
}

export function periodText({ periodStart, periodEnd }: CallLogImport): string {
  // Each end is formatted by itself, so one missing date leaves a dash in its place and the other
  // date still shows.
  return [periodStart, periodEnd].map((day) => formatDate(day, 'day month year') || '—').join(' – ');
}

/**
 * An unset tag and an empty one come out the same, which lets saveTag compare tags as plain
 * strings.
 */
export function tagOf({ aisensyTag }: ComplianceAgent): string {
  return aisensyTag ?? '';
}

/** What an agent's contacts carry while no tag is set. */
export function defaultTag({ fullName }: ComplianceAgent): string {
  // "Ritu Sharma" gives "Ritu". split returns at least one part, so the fallback is there for the
  // type checker.
  return fullName.split(' ')[0] ?? '';
}
