import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLocation } from 'react-router';
import { request } from '#app/foundation/service/request.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { type Academy, readTopic, type SalesTopic } from './records.ts';

type View = 'list' | 'read' | 'quiz' | 'result';

/** What the learner has before the eyes. A topic that the address names opens as soon as a list holds it. */
export function useOpenTopic(academy: Academy | undefined, linkedId: string | null) {
  const [shown, setShown] = useState<{ view: View; topic?: SalesTopic; isIncomplete: boolean }>({
    view: 'list',
    isIncomplete: false,
  });
  const [openingId, setOpeningId] = useState<string | null>(null);
  // Of several topics pressed one after another, the last one opens.
  const latest = useRef(0);

  const open = async (listed: SalesTopic) => {
    const press = ++latest.current;
    setOpeningId(listed.id);
    const answer = await request<object>(`/sales-learning/topics/${encodeURIComponent(listed.id)}`, {
      on401: 'refuse',
    });
    if (press !== latest.current) return;
    const isWhole = answer.ok && answer.body !== null && typeof answer.body === 'object';
    setShown({
      view: 'read',
      topic: isWhole ? readTopic({ ...listed, ...answer.body }) : listed,
      isIncomplete: !isWhole,
    });
    setOpeningId(null);
  };

  const setView = (view: View) => {
    latest.current++;
    setOpeningId(null);
    setShown((current) => ({ ...current, view }));
  };

  const showList = async () => (await mayLeaveQuiz()) && setView('list');

  // The sidebar's link to the academy leads here from here too.
  const { key } = useLocation();
  const lastKey = useRef(key);
  const beginAnew = useEffectEvent(() => {
    if (linkedId === null) showList();
  });
  useEffect(() => {
    if (lastKey.current !== key) beginAnew();
    lastKey.current = key;
  }, [key]);

  const followed = useRef(new Set<string>());
  const linked = academy?.topics.find(({ id }) => id === linkedId);
  const follow = useEffectEvent(async (topic: SalesTopic) => {
    if (followed.current.has(topic.id)) return;
    followed.current.add(topic.id);
    if (await mayLeaveQuiz()) open(topic);
  });
  useEffect(() => {
    if (linked) follow(linked);
  }, [linked]);

  return { ...shown, openingId, open, setView, showList };
}

/** Its answers go with its view, which has no address. */
function mayLeaveQuiz(): Promise<boolean> {
  return mayLeave('Leave quiz');
}
