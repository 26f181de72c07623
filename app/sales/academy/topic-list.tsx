/*
 * Draws the academy's start screen: a bar with streak and points, the overall progress, and the
 * topics as cards under their group headings. The loaded academy supplies all of it, so before the
 * data arrives there is just the bar, with a dash for the points, and the loading or failure
 * notice. Pressing a card hands its topic to onOpen, and the caller answers through openingId,
 * which turns that card's arrow into a spinner. When the list appears again, lastId tells which
 * card gets the scroll position and the focus.
 */
import { Check, LoaderCircle, Lock } from 'lucide-react';
import { useEffect, useRef } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { AcademyBar, type Spoken } from './academy-bar.tsx';
import { type Academy, type Language, type SalesTopic, TOPIC_DIFFICULTY_LABELS } from './records.ts';
import { TEXTS, topicText } from './texts.ts';
import { groupTopics, passedPercent } from './topic-groups.ts';

type TopicListProps = Spoken & {
  /**
   * The whole load is passed, not just its data, because the failure notice and the loading text
   * need its state too.
   */
  academy: ServiceLoad<Academy>;
  /** The topic that was open before. */
  lastId?: string;
  /**
   * Names the topic whose lesson is still being fetched, or null when none is.
   */
  openingId: string | null;
  onOpen: (topic: SalesTopic) => void;
};

export function TopicList({ academy, lastId, openingId, onOpen, ...spoken }: TopicListProps) {
  const { data } = academy;
  // What is left after taking out the list's own props goes to AcademyBar unchanged; the language
  // is read from it as well, so bar and cards can't differ.
  const { language } = spoken;
  return (
    <div className="pb-6">
      <AcademyBar {...spoken}>
        <div lang={language}>
          <h1 className="font-semibold text-xl">{TEXTS[language].title}</h1>
          <p className="text-slate-500 text-sm">{TEXTS[language].subtitle}</p>
        </div>
        {data && data.streak > 0 && <span className="font-medium text-sm">🔥 {data.streak}d streak</span>}
        <span className="font-medium text-sm">⭐ {data ? data.totalPoints : '—'} pts</span>
      </AcademyBar>
      <div className="flex flex-col gap-5 p-4 phone:p-3">
        <FailedLoad loads={{ 'the topics': academy }} />
        {academy.isLoading && <p className="text-slate-500">Loading topics...</p>}
        {data && <Progress academy={data} />}
        {data &&
          groupTopics(data.topics).map(([groupNumber, topics]) => (
            <section key={groupNumber} className="flex flex-col gap-2">
              <h2 className="font-semibold text-slate-700">
                Group {groupNumber} — {topics.length} Topics
              </h2>
              <ul className="grid gap-2 phone:grid-cols-1 grid-cols-[repeat(auto-fill,minmax(min(20rem,100%),1fr))]">
                {topics.map((topic) => (
                  <li key={topic.id} className="flex">
                    <TopicCard
                      topic={topic}
                      language={language}
                      isDone={data.passed.has(topic.id)}
                      isOpening={topic.id === openingId}
                      wasOpen={topic.id === lastId}
                      onOpen={() => onOpen(topic)}
                    />
                  </li>
                ))}
              </ul>
            </section>
          ))}
      </div>
    </div>
  );
}

function Progress({ academy }: { academy: Academy }) {
  // The percentage is a whole number: 2 passed of 3 topics give 67, and an academy without topics
  // gives 0 instead of dividing by zero.
  const percent = passedPercent(academy);
  return (
    <div className="flex items-center gap-3">
      <div className="h-2 flex-1 overflow-hidden rounded-full bg-slate-200">
        <div className="h-full bg-green-600" style={{ width: `${percent}%` }} />
      </div>
      <p className="text-slate-600 text-sm tabular-nums">
        {academy.passed.size} / {academy.topics.length} complete · {percent}%
      </p>
    </div>
  );
}

type TopicCardProps = {
  topic: SalesTopic;
  language: Language;
  isDone: boolean;
  /**
   * Shows the spinner and sets aria-busy but doesn't disable the button, so another card can still
   * be pressed while this one loads; useOpenTopic lets the last press win.
   */
  isOpening: boolean;
  /**
   * Counts at the card's first render and is ignored afterwards, because a ref keeps that first
   * value.
   */
  wasOpen: boolean;
  onOpen: () => void;
};

function TopicCard({ topic, language, isDone, isOpening, wasOpen, onOpen }: TopicCardProps) {
  // A passed topic shows the check mark even if it is locked, since isDone is asked first; the
  // lock still disables the button and dims the card.
  const { isLocked, orderIndex, difficulty, estimatedMins } = topic;
  const card = useRef<HTMLButtonElement>(null);
  // Who comes back from a topic goes on from its card.
  const comesBack = useRef(wasOpen);
  // Runs once when the card appears, so later renders don't pull the learner back. The card is
  // first centred and then focused with preventScroll, as a plain focus could move the page again
  // and undo the centring.
  useEffect(() => {
    if (!comesBack.current) return;
    card.current?.scrollIntoView({ block: 'center' });
    card.current?.focus({ preventScroll: true });
  }, []);
  return (
    <button
      ref={card}
      type="button"
      disabled={isLocked}
      aria-busy={isOpening || undefined}
      onClick={onOpen}
      className={classNames(
        'flex w-full items-center gap-3 rounded-xl border p-3 text-left',
        isDone ? 'border-green-300 bg-green-50' : 'border-slate-200 bg-white',
        isLocked ? 'cursor-not-allowed opacity-45' : 'hover:border-slate-400',
      )}
    >
      <span
        className={classNames(
          'flex size-9 shrink-0 items-center justify-center rounded-full font-semibold text-sm',
          isDone ? 'bg-green-700 text-white' : 'bg-slate-100 text-slate-700',
        )}
      >
        {isDone ? (
          <Check className="size-5" aria-label="Done" />
        ) : isLocked ? (
          <Lock className="size-4" aria-label="Locked" />
        ) : (
          orderIndex
        )}
      </span>
      <span className="flex min-w-0 flex-1 flex-col gap-1">
        <span lang={language} className="font-medium text-slate-900">
          {topicText(topic, 'title', language)}
        </span>
        <span className="flex items-center gap-2 text-slate-600 text-xs">
          <CodeBadge code={difficulty} table={TOPIC_DIFFICULTY_LABELS} />⏱ {estimatedMins}m
        </span>
      </span>
      {isOpening ? (
        <LoaderCircle className="size-4 animate-spin text-slate-500" aria-hidden />
      ) : (
        !isLocked && <span aria-hidden>→</span>
      )}
    </button>
  );
}
