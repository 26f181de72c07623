import { Notice } from '#app/foundation/ui/notice.tsx';

export type Outcome = { isDone: boolean; text: string };

export function failureOf({ outcome }: { outcome: Outcome | null }): string | null {
  return outcome && !outcome.isDone ? outcome.text : null;
}

/** How the last save of a section went. */
export function OutcomeLine({ outcome }: { outcome: Outcome | null }) {
  return outcome && <Notice tone={outcome.isDone ? 'success' : 'error'}>{outcome.text}</Notice>;
}
