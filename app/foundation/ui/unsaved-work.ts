import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { hasTypedText } from './typing.ts';

/** One piece of work that the open page would lose, in words. */
type Work = { text: string };

const unsaved = lastingState<readonly Work[]>([]);

/** Notes a piece of work until the returned function is called; see `useLeaveGuard`. */
export function noteUnsaved(text: string): () => void {
  const work = { text };
  unsaved.change((all) => [...all, work]);
  return () => unsaved.change((all) => all.filter((other) => other !== work));
}

/** What would be lost, a line each; empty where nothing would. */
export function useUnsavedTexts(): string {
  return tell(unsaved.useLatest());
}

export function unsavedTexts(): string {
  return tell(unsaved.get());
}

/**
 * For a form that leads elsewhere once it is saved: the page would ask until it is drawn anew. Other work on the page
 * must be saved or dropped by then.
 */
export function forgetUnsaved(): void {
  unsaved.change(() => []);
}

/** Whether a load of the page would cost somebody work: typed text, or what was chosen or placed. */
export function hasUnsavedWork(): boolean {
  return unsaved.get().length > 0 || hasTypedText();
}

function tell(works: readonly Work[]): string {
  return [...new Set(works.map(({ text }) => text))].join('\n');
}
