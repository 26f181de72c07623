import { useEffect, useRef, useState } from 'react';
import type { ReviewStatus } from '#app/dashboards/ceo-report/records.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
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

  const send = async (itemId: string, edit: { action: Action }): Promise<boolean> => {
    const { action } = edit;
    const answer = await request('/virtual-ceo/task-action', {
      json: { itemId, action },
      on401: 'refuse',
      // "Go →" leaves the page at once.
      keepalive: true,
    });
    let isStored = answer.ok;
    if (answer.ok)
      review.change((status) => status && { ...status, taskActions: mark(status.taskActions, itemId, action) });
    else if (answer.isLost) {
      const { data } = await review.reload();
      isStored = Boolean(data) && (data?.taskActions?.[itemId] ?? null) === action;
    }
    if (!isStored || isLoaded.current) {
      setEdits((latest) => {
        if (latest[itemId] !== edit) return latest;
        const { [itemId]: _, ...others } = latest;
        return others;
      });
    }
    if (!answer.ok && !isStored) tell(failureText(answer, "The mark wasn't saved. Try again."));
    return isStored;
  };

  return {
    marks: Object.entries(edits).reduce<SeenMarks>(
      (marks, [itemId, { action }]) => mark(marks, itemId, action),
      review.data?.taskActions ?? {},
    ),
    /** Null takes the mark back. */
    setTaskAction: (itemId: string, action: Action) => {
      const edit = { action };
      setEdits((latest) => ({ ...latest, [itemId]: edit }));
      // The marks of one item arrive in the order in which they were made.
      const earlier = onTheirWay.current.get(itemId);
      const sending = earlier ? earlier.then(() => send(itemId, edit)) : send(itemId, edit);
      onTheirWay.current.set(itemId, sending);
      sending.then(() => {
        if (onTheirWay.current.get(itemId) === sending) onTheirWay.current.delete(itemId);
      });
    },
    /** Waits for the marks on their way, and tells whether all were saved. */
    allSaved: async () => !(await Promise.all(onTheirWay.current.values())).includes(false),
  };
}

function mark(marks: SeenMarks | undefined, itemId: string, action: Action): SeenMarks {
  const { [itemId]: _, ...others } = marks ?? {};
  return action ? { ...others, [itemId]: action } : others;
}
