/*
 * Runs the quiz of one topic, question by question, and reports it to the service once the last
 * one is answered rightly. `answers` and `position` move together: while a question is open there
 * are as many answers as questions before it, and one more once it is answered. A choice only
 * shows whether it was right; `goOn` then takes the next step, starts over or calls `finish`. That
 * one saves, reloads the points and hands over to the page.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { forgetUnsaved } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { AcademyBar, type Spoken } from './academy-bar.tsx';
import { FocusedHeading } from './focused-heading.tsx';
import { type Academy, questionOptions, type SalesTopic } from './records.ts';
import { questionText, TEXTS } from './texts.ts';

type QuizProps = Spoken & {
  topic: SalesTopic;
  /** The learner's, before this run. */
  points: number;
  /**
   * Must resolve to the data just loaded, since `finish` reads the pass and the new total from its
   * result and not from props.
   */
  reload: () => Promise<{ data?: Academy; isSuccess: boolean }>;
  onBack: () => void;
  onPassed: (hasEarnedPoints: boolean) => void;
};

/** One wrong answer, and the run begins anew. */
export function Quiz({ topic, points, reload, onBack, onPassed, ...spoken }: QuizProps) {
  const { language } = spoken;
  const texts = TEXTS[language];
  const { questions } = topic;
  /** What was chosen, by question. Only the last one can be wrong. */
  const [answers, setAnswers] = useState<readonly number[]>([]);
  const [position, setPosition] = useState(0);
  // Part of the heading's key. After a wrong first answer the position stays 0, and only the
  // change from `1-0` to `2-0` mounts a new heading that takes the focus.
  const [runs, setRuns] = useState(1);
  const { run, isBusy } = useBusy();
  const isGone = useIsGone();
  useLeaveGuard(answers.length > 0, "You haven't finished this quiz. It would begin anew with its first question.");

  const question = questions[position];
  // A topic without questions shows nothing. This has to stay below the hooks, which React needs
  // in the same order on each render.
  if (!question) return null;
  const chosen = answers[position];
  const isRight = chosen === question.correctIndex;
  const isLast = position === questions.length - 1;

  // Reached only from a right last answer, so `answers` holds one right choice for each question.
  const finish = async () => {
    // Turns true only when `wasDone` ran and its reload succeeded. The message below can then say
    // for sure that the quiz doesn't count as passed.
    let isKnown = false;
    const answer = await request(`/sales-learning/topics/${encodeURIComponent(topic.id)}/complete`, {
      json: { answers, totalQuestions: questions.length },
      on401: 'refuse',
      wasDone: async () => {
        const topics = await reload();
        isKnown = topics.isSuccess;
        return isKnown && topics.data?.passed.has(topic.id);
      },
    });
    if (answer.ok) {
      // It looks unfinished until the points have come.
      if (!isGone()) forgetUnsaved();
      const { data } = await reload();
      // `points` is still the total from the render in which `finish` was made, even if the reload
      // has changed the prop since. With 120 before and 130 now, points were earned; with 130 both
      // times, or no data, none. A learner who has left meanwhile must not be pulled to the
      // result.
      if (!isGone()) onPassed((data?.totalPoints ?? 0) > points);
      return;
    }
    // Answers and position stay as they are, so the same button can send the quiz again.
    await showMessage(
      isKnown
        ? "The server gave no answer, and the quiz doesn't count as passed yet. Finish it once more."
        : failureText(answer, 'Could not save that you passed this quiz.'),
      { title: `Quiz — Topic ${topic.orderIndex}` },
    );
  };

  // With a wrong third answer, `answers` has three entries and `position` is 2; this empties the
  // one, sets the other to 0 and counts a new run. After a right answer only the position moves,
  // and the answers are kept for sending.
  const goOn = () => {
    if (isRight && isLast) return run('finish', finish);
    setPosition(isRight ? position + 1 : 0);
    if (isRight) return;
    setAnswers([]);
    setRuns(runs + 1);
  };

  return (
    <div className="pb-6">
      <AcademyBar {...spoken}>
        <Button lang={language} data-way-back onClick={onBack}>
          ← {texts.allTopics}
        </Button>
        <p className="font-semibold">Quiz — Topic {topic.orderIndex}</p>
        <p className="flex-1 text-center text-slate-600 text-sm tabular-nums">
          Q{position + 1} / {questions.length}
        </p>
      </AcademyBar>
      <div className="h-1 bg-slate-200">
        <div className="h-full bg-brand" style={{ width: `${(position / questions.length) * 100}%` }} />
      </div>
      <div className="grid items-start gap-4 p-4 phone:grid-cols-1 phone:p-3 desk:grid-cols-2">
        <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4">
          <p className="text-slate-500 text-sm">
            Question {position + 1} of {questions.length}
          </p>
          <FocusedHeading key={`${runs}-${position}`} lang={language} className="font-semibold text-lg outline-none">
            {questionText(question, 'question', language)}
          </FocusedHeading>
          <div role="status" lang={language}>
            {chosen !== undefined && (
              <p
                className={classNames(
                  'rounded-lg p-3 text-sm',
                  isRight ? 'bg-green-50 text-green-900' : 'bg-red-50 text-red-900',
                )}
              >
                {isRight ? texts.right : `${texts.wrong} ${questionText(question, 'explanation', language)}`}
              </p>
            )}
          </div>
        </section>
        <section lang={language} className="flex flex-col gap-2">
          <Options
            options={questionOptions(question, language)}
            chosen={chosen}
            correctIndex={question.correctIndex}
            onChoose={(index) => setAnswers([...answers, index])}
          />
          {chosen !== undefined && (
            <Button tone="primary" busy={isBusy('finish')} onClick={goOn} className="mt-2">
              {isRight ? (isLast ? texts.finish : texts.next) : texts.restart}
            </Button>
          )}
        </section>
      </div>
    </div>
  );
}

type OptionsProps = {
  options: string[];
  chosen: number | undefined;
  correctIndex: number;
  onChoose: (index: number) => void;
};

function Options({ options, chosen, correctIndex, onChoose }: OptionsProps) {
  if (options.length === 0) return <p className="text-slate-600">Options not available</p>;
  // The order of the checks matters: the correct option is green whether chosen or not. With 0
  // correct and 2 chosen, 0 turns green, 2 red and the rest grey.
  const lookOf = (index: number) => {
    if (chosen === undefined) return 'border-slate-300 bg-white hover:border-slate-500';
    if (index === correctIndex) return 'border-green-600 bg-green-50 text-green-900';
    if (index === chosen) return 'border-red-600 bg-red-50 text-red-900';
    return 'border-slate-200 bg-white text-slate-500';
  };
  // `aria-disabled` doesn't stop clicks, so the handler itself refuses a second choice. The
  // letters count from 65, the code of A: index 2 gives C.
  return options.map((option, index) => (
    <button
      // biome-ignore lint/suspicious/noArrayIndexKey: the place is what an answer is known by.
      key={index}
      type="button"
      // Disabled it would lose the focus, and the keyboard its way to the next button.
      aria-disabled={chosen !== undefined || undefined}
      onClick={() => chosen === undefined && onChoose(index)}
      className={classNames(
        'flex min-h-11 items-center gap-3 rounded-xl border p-3 text-left aria-disabled:cursor-default',
        lookOf(index),
      )}
    >
      <span className="flex size-7 shrink-0 items-center justify-center rounded-full bg-slate-100 font-semibold text-slate-700 text-sm">
        {String.fromCharCode(65 + index)}
      </span>
      {option}
    </button>
  ));
}
