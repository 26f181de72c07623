/**
 * The failures that the person should know of, whatever screen they are on. `ProblemBar` shows them.
 * Kept in memory only, so a reload starts without any.
 */

export type Problem = {
  /** Reports with the same key become one problem with a count. */
  key: string;
  /** Who reports it: "server", "whatsapp" or another word. */
  kind: string;
  title: string;
  /** What happened and what to do. */
  detail?: string;
  /** Follows the detail, and stays when a later report brings another detail. */
  warning?: string;
  /** A technical line that only administrators see. */
  adminDetail?: string;
  /** The people or numbers that it concerns. */
  recipients: string[];
  count: number;
  /** True when something the person wanted to keep was not saved. */
  saveFailed: boolean;
};

/** The rest is empty, one and no failed save unless it is given. */
export type ProblemReport = Pick<Problem, 'key' | 'kind' | 'title'> &
  Partial<Problem> & {
    /** Dismisses the problem this long after its last report. */
    ttlMs?: number;
  };

/** The key of the one problem that tells of a service out of reach. */
export const UNREACHABLE = 'server|unreachable';

const MOST_PROBLEMS = 10;

let problems: readonly Problem[] = [];
let version = 0;
const readers = new Set<() => void>();
const timers = new Map<string, ReturnType<typeof setTimeout>>();

export function addProblem(report: ProblemReport): void {
  const { ttlMs, recipients = [], count = 1, saveFailed = false, ...words } = report;
  const added: Problem = { ...words, recipients, count, saveFailed };
  const known = problems.find(({ key }) => key === added.key);
  if (known) {
    const merged = mergeProblems(known, added);
    problems = problems.map((problem) => (problem === known ? merged : problem));
  } else {
    const all = [...problems, added];
    // A timer left behind would later dismiss a new problem of the same key.
    for (const { key } of all.slice(0, -MOST_PROBLEMS)) cancelTimer(key);
    problems = all.slice(-MOST_PROBLEMS);
  }
  if (ttlMs) {
    cancelTimer(added.key);
    timers.set(
      added.key,
      setTimeout(() => dismissProblem(added.key), ttlMs),
    );
  }
  version++;
  tellReaders();
}

export function dismissProblem(key: string): void {
  cancelTimer(key);
  const left = problems.filter((problem) => problem.key !== key);
  if (left.length === problems.length) return;
  problems = left;
  tellReaders();
}

export function dismissAllProblems(): void {
  for (const key of timers.keys()) cancelTimer(key);
  problems = [];
  tellReaders();
}

/** The same list until the next change. */
export function getProblems(): readonly Problem[] {
  return problems;
}

/** Grows with every report, never with a dismissal. */
export function getProblemsVersion(): number {
  return version;
}

export function subscribeProblems(onChange: () => void): () => void {
  readers.add(onChange);
  return () => readers.delete(onChange);
}

/** One line for all of them. */
export function summarizeProblems(list: readonly Problem[]): string {
  const [first, second] = list;
  if (first && !second) return titleWithCount(first);
  if (list.every(({ kind }) => kind === 'whatsapp')) return `${sumCounts(list)} WhatsApp messages not sent`;
  return `${list.length} problems`;
}

export function titleWithCount({ title, count }: Problem): string {
  return count > 1 ? `${title} (×${count})` : title;
}

export function sumCounts(list: readonly Problem[]): number {
  return list.reduce((sum, { count }) => sum + count, 0);
}

function mergeProblems(first: Problem, later: Problem): Problem {
  return {
    ...first,
    count: first.count + later.count,
    recipients: [...new Set([...first.recipients, ...later.recipients])],
    detail: later.detail || first.detail,
    warning: later.warning || first.warning,
    saveFailed: first.saveFailed || later.saveFailed,
  };
}

function cancelTimer(key: string): void {
  clearTimeout(timers.get(key));
  timers.delete(key);
}

function tellReaders(): void {
  for (const onChange of readers) onChange();
}
