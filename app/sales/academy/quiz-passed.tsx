/*
 * Congratulates the learner after a passed quiz and offers the next topic or a retake. It keeps no
 * state: both buttons only call back to the page, which changes the view.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { FocusedHeading } from './focused-heading.tsx';
import type { Language } from './records.ts';
import { TEXTS } from './texts.ts';

type QuizPassedProps = {
  language: Language;
  /** A quiz passed once more earns none. */
  hasEarnedPoints: boolean;
  onNext: () => void;
  onRetake: () => void;
};

/**
 * The heading takes the focus on arrival, so the result is read out and the keyboard goes on from
 * here, as the button that finished the quiz is gone.
 */
export function QuizPassed({ language, hasEarnedPoints, onNext, onRetake }: QuizPassedProps) {
  const texts = TEXTS[language];
  return (
    <div lang={language} className="flex flex-col items-center gap-3 px-4 py-16 text-center">
      <p className="text-6xl" aria-hidden>
        🏆
      </p>
      <FocusedHeading className="font-semibold text-2xl outline-none">{texts.passedTitle}</FocusedHeading>
      <p className="text-slate-600">{hasEarnedPoints ? `${texts.allRight} ${texts.earned}` : texts.allRight}</p>
      <div className="mt-3 flex flex-wrap justify-center gap-2">
        <Button tone="primary" data-way-back onClick={onNext}>
          {texts.nextTopic}
        </Button>
        <Button onClick={onRetake}>{texts.retake}</Button>
      </div>
    </div>
  );
}
