/*
 * Shows one topic for reading: lesson and sales script on one side, key points, the way into the
 * quiz and a few facts on the other. It keeps no state; going back, retrying and starting the quiz
 * are left to the caller's functions. A topic may arrive with only its list data, and then the
 * retry notice stands above whatever parts are there. Learner texts follow the chosen language and
 * carry a lang attribute, while labels such as "Topic Info" stay English.
 */
import type { ReactNode } from 'react';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { AcademyBar, type Spoken } from './academy-bar.tsx';
import { FocusedHeading } from './focused-heading.tsx';
import { type SalesTopic, TOPIC_DIFFICULTY_LABELS } from './records.ts';
import { TEXTS, topicText } from './texts.ts';

type TopicReaderProps = Spoken & {
  topic: SalesTopic;
  /** Only what the list knows of it could be had. */
  isIncomplete: boolean;
  /**
   * Marks the retry notice as busy; the rest of the screen stays as it is during a reload.
   */
  isLoading: boolean;
  /**
   * Should fetch the same topic again; a successful fetch has to come back as a new topic with
   * isIncomplete false, since nothing is stored here.
   */
  onRetry: () => void;
  onBack: () => void;
  onQuiz: () => void;
};

export function TopicReader(props: TopicReaderProps) {
  // Whatever isn't named here belongs to AcademyBar and is passed on whole, so a new prop of this
  // screen must be taken out here or it ends up in the bar.
  const { topic, isIncomplete, isLoading, onRetry, onBack, onQuiz, ...spoken } = props;
  const { language } = spoken;
  const texts = TEXTS[language];
  // Parts without data are left out, with two exceptions. A complete topic keeps its content card
  // even when the text is empty, and the quiz card stays but its button is disabled while there
  // are no questions. The question count falls back to 5 when the list is empty, so an incomplete
  // topic reads "5 Questions" and not "0 Questions".
  return (
    <div className="pb-6">
      <AcademyBar {...spoken}>
        <Button lang={language} data-way-back onClick={onBack}>
          ← {texts.allTopics}
        </Button>
        <FocusedHeading className="min-w-0 flex-1 text-center font-semibold text-lg outline-none phone:order-1 phone:basis-full phone:text-left">
          Topic {topic.orderIndex}: <span lang={language}>{topicText(topic, 'title', language)}</span>
        </FocusedHeading>
      </AcademyBar>
      <div className="grid items-start gap-4 p-4 phone:grid-cols-1 phone:p-3 desk:grid-cols-[minmax(0,1fr)_20rem]">
        <div className="flex min-w-0 flex-col gap-4">
          <p className="flex flex-wrap items-center gap-3 text-slate-600 text-sm">
            <CodeBadge code={topic.difficulty} table={TOPIC_DIFFICULTY_LABELS} />
            <span>📖 {topic.sourceBook}</span>
            <span>⏱ {topic.estimatedMins} min</span>
          </p>
          {isIncomplete && (
            <RetryNotice busy={isLoading} onRetry={onRetry}>
              Couldn't load this topic's lesson and quiz.
            </RetryNotice>
          )}
          {(!isIncomplete || topic.contentEn) && (
            <Card title={`📖 ${texts.content}`} lang={language}>
              <p className="whitespace-pre-line leading-relaxed">{topicText(topic, 'content', language)}</p>
            </Card>
          )}
          {topic.scriptEn && (
            <Card title={`🎙️ ${texts.script}`} lang={language}>
              <p className="whitespace-pre-line leading-relaxed">{topicText(topic, 'script', language)}</p>
            </Card>
          )}
        </div>
        <div className="flex min-w-0 flex-col gap-4">
          {topic.keyPoints.length > 0 && (
            <Card title={`⭐ ${texts.takeaways}`} lang={language}>
              <ul className="flex flex-col gap-1.5 text-sm">
                {topic.keyPoints.map((point) => (
                  <li key={point}>→ {point}</li>
                ))}
              </ul>
            </Card>
          )}
          <Card title={`🎯 ${texts.quizTitle}`} lang={language}>
            <p className="mb-3 text-slate-600 text-sm">{texts.quizRule}</p>
            <Button tone="primary" disabled={topic.questions.length === 0} onClick={onQuiz} className="w-full">
              {texts.startQuiz}
            </Button>
          </Card>
          <Card title="Topic Info">
            <ul className="flex flex-col gap-1.5 text-slate-700 text-sm">
              <li>📌 Group {topic.groupNumber}</li>
              <li>❓ {topic.questions.length || 5} Questions</li>
              <li>🏆 +25 points on pass</li>
              <li>🔁 All 5 must be correct</li>
            </ul>
          </Card>
        </div>
      </div>
    </div>
  );
}

/**
 * The lang attribute covers title and body together, so both must be in that language. Leave it
 * out for English cards, which then take the language of the page around them.
 */
function Card({ title, lang, children }: { title: string; lang?: string; children: ReactNode }) {
  return (
    <section lang={lang} className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="mb-2 font-semibold text-slate-900">{title}</h2>
      {children}
    </section>
  );
}
