import type { Path } from 'react-router';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { hasTypedText } from '#app/foundation/ui/page/typing.ts';
import { heldTexts } from './hold-window.ts';

/** One piece of work that the open page would lose, in words. `isOfView` is lost already with another view of the page. */
type Work = {
  /** An open window is asked for them: empty for none. */
  text: string | (() => string);
  isOfView: boolean;
};

const unsaved = lastingState<readonly Work[]>([], { isOfPage: true });

/** Notes a piece of work until the returned function is called; see `useLeaveGuard`. */
export function noteUnsaved(text: Work['text'], isOfView: boolean): () => void {
  const work = { text, isOfView };
  unsaved.change((all) => [...all, work]);
  return () => unsaved.change((all) => all.filter((other) => other !== work));
}

/** Whether anything on the page may have work that would be lost. */
export function useMayHaveWork(): boolean {
  return unsaved.useLatest().length > 0;
}

/** What would be lost, a line each; empty where nothing would. */
export function unsavedTexts(): string {
  return tell(unsaved.get());
}

/** Calls back once nothing would be lost any more, unless the returned function is called before. */
export function whenNothingIsUnsaved(action: () => void): () => void {
  return unsaved.subscribe(async () => {
    // Work whose words change isn't noted for a moment.
    await Promise.resolve();
    if (unsavedTexts() === '') action();
  });
}

/** Whether a way from one address to the other would lose any. */
export function isLostBetween(from: Path, to: Path): boolean {
  const isOtherPage = from.pathname !== to.pathname;
  return unsaved
    .get()
    .some((work) => (isOtherPage || (work.isOfView && from.search !== to.search)) && wordsOf(work) !== '');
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
  return unsavedTexts() !== '' || heldTexts() !== '' || hasTypedText();
}

function tell(works: readonly Work[]): string {
  return [...new Set(works.map(wordsOf).filter(Boolean))].join('\n');
}

function wordsOf({ text }: Work): string {
  return typeof text === 'string' ? text : text();
}
