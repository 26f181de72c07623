import { useEffect, useRef, useState } from 'react';
import type { CeoReportItem, ReviewStatus } from '#app/dashboards/ceo-report/records.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import type { SeenMarks } from './review.ts';

type Action = 'updated' | null;

export type ReviewLoad = {
  data: ReviewStatus | null | undefined;
  change: (update: (status: ReviewStatus | null) => ReviewStatus | null) => void;
  reload: () => Promise<{ data?: ReviewStatus | null }>;
};

/** The marks "seen": they show at once, and one that couldn't be saved is put back. */
export function useMarks(review: ReviewLoad, tell: (problem: string) => void) {
  /** What was marked here and isn't part of the loaded state yet. */
  const [edits, setEdits] = useState<Readonly<Record<string, { action: Action }>>>({});
  const onTheirWay = useRef(new Map<string, Promise<boolean>>());
  const isLoaded = useRef(false);
  useEffect(() => {
    isLoaded.current = Boolean(review.data);
  });

  const send = async ({ id: itemId, title }: CeoReportItem, edit: { action: Action }): Promise<boolean> => {
    const { action } = edit;
    const answer = await request('/virtual-ceo/task-action', {
      json: { itemId, action },
      on401: 'refuse',
      // "Go →" may lead out of the product at once.
      keepalive: true,
      wasDone: async () => {
        const { data } = await review.reload();
        return Boolean(data) && (data?.taskActions?.[itemId] ?? null) === action;
      },
    });
    if (answer.ok)
      review.change((status) => status && { ...status, taskActions: mark(status.taskActions, itemId, action) });
    if (!answer.ok || isLoaded.current) {
      setEdits((latest) => {
        if (latest[itemId] !== edit) return latest;
        const { [itemId]: _, ...others } = latest;
        return others;
      });
    }
    if (!answer.ok) tell(`Mark of "${title}": ${refusalText(answer, "It wasn't saved. Try again.")}`);
    return answer.ok;
  };

  return {
    marks: Object.entries(edits).reduce<SeenMarks>(
      (marks, [itemId, { action }]) => mark(marks, itemId, action),
      review.data?.taskActions ?? {},
    ),
    /** Null takes the mark back. */
    setTaskAction: (item: CeoReportItem, action: Action) => {
      const edit = { action };
      setEdits((latest) => ({ ...latest, [item.id]: edit }));
      // The marks of one item arrive in the order in which they were made.
      const earlier = onTheirWay.current.get(item.id);
      const sending = earlier ? earlier.then(() => send(item, edit)) : send(item, edit);
      onTheirWay.current.set(item.id, sending);
      sending.then(() => {
        if (onTheirWay.current.get(item.id) === sending) onTheirWay.current.delete(item.id);
      });
    },
    /** Waits for the marks on their way, and tells whether all were saved. */
    allSaved: async () => !(await Promise.all(onTheirWay.current.values())).includes(false),
  };
}

/** Who is signed out reads it once he has signed in again. */
export function refusalText(answer: FailedAnswer, otherwise: string): string {
  return answer.status === 401 ? otherwise : failureText(answer, otherwise);
}

function mark(marks: SeenMarks | undefined, itemId: string, action: Action): SeenMarks {
  const { [itemId]: _, ...others } = marks ?? {};
  return action ? { ...others, [itemId]: action } : others;
}
