/*
 * Shows one scored call: a notice if it couldn't be stored, the score with the facts of the call,
 * the coach's findings and the transcript. ScoreCard keeps no state; what it draws comes from
 * `scored`, and a repeated save goes back to the caller through `onSave`. Improvements carry
 * links, which topicLinkForTip points to a fitting topic in `topics` or, if there is none, to the
 * academy as a whole. The small components below ScoreCard only lay out what they are given.
 */
import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { scoreLook } from './score-look.ts';
import { ScoreRing } from './score-ring.tsx';
import { AudioBadge, SpeakerBlocks } from './speaker-blocks.tsx';
import { type TopicTitles, topicLinkForTip } from './tip-links.ts';
import { hasSpeakers } from './transcript.ts';
import type { ScoredCall } from './use-call-analysis.ts';

type ScoreCardProps = {
  scored: ScoredCall;
  topics: readonly TopicTitles[];
  isSaving: boolean;
  /**
   * Gets the very object in `scored`, not a copy: useCallAnalysis compares by identity before it
   * shows the outcome of a repeated save, so a copy's outcome would be dropped.
   */
  onSave: (scored: ScoredCall) => void;
};

export function ScoreCard({ scored, topics, isSaving, onSave }: ScoreCardProps) {
  // With `unsaved.isLost` the notice is a warning, as the call may be stored after all; otherwise
  // it is an error, as the save is known to have failed.
  const { analysis, call, unsaved } = scored;
  // Empty texts count as absent for duration, sentiment and language, hence `||`: an empty
  // language reads "Mixed". A transcript without "Agent:" or "Customer:" is shown as plain text
  // with its line breaks.
  return (
    <section
      aria-label="Score"
      className="flex flex-col gap-5 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      {unsaved && (
        <Notice
          tone={unsaved.isLost ? 'warning' : 'error'}
          actions={
            <Button small busy={isSaving} onClick={() => onSave(scored)}>
              Save again
            </Button>
          }
        >
          {unsaved.text}
        </Notice>
      )}
      <div className="grid items-center gap-5 phone:grid-cols-1 desk:grid-cols-[10rem_minmax(0,1fr)]">
        <div className="flex flex-col items-center gap-2">
          <ScoreRing score={analysis.overallScore} grade={analysis.grade} />
          <AudioBadge isReal={call.hasRealTranscript} />
        </div>
        <div className="flex flex-col gap-4">
          <dl className="grid grid-cols-3 gap-3 text-sm">
            <Fact name="Duration">{call.duration || 'Unknown'}</Fact>
            <Fact name="Sentiment">{analysis.sentiment || 'Neutral'}</Fact>
            <Fact name="Language">{analysis.language || 'Mixed'}</Fact>
          </dl>
          {analysis.categoryScores.map(([name, score]) => (
            <CategoryBar key={name} name={name} score={score} />
          ))}
        </div>
      </div>
      <div className="grid gap-4 phone:grid-cols-1 desk:grid-cols-3">
        <Column title="Strengths">
          {analysis.strengthsList.map((strength) => (
            <p key={strength} className="rounded-lg bg-green-50 px-3 py-2 text-green-900">
              {strength}
            </p>
          ))}
        </Column>
        <Column title="Improvements">
          {analysis.improvementsList.map((tip) => (
            <div key={tip} className="rounded-lg bg-amber-50 px-3 py-2 text-amber-950">
              {tip}
              <Link
                to={topicLinkForTip(tip, topics)}
                className="mt-1 flex items-center font-medium underline underline-offset-4 phone:min-h-11 touch:min-h-11"
              >
                📚 Sales Academy mein seekho →
              </Link>
            </div>
          ))}
        </Column>
        <Column title="Action Items">
          <ol className="flex list-decimal flex-col gap-1.5 pl-5">
            {analysis.actionItems.map((item) => (
              <li key={item}>{item}</li>
            ))}
          </ol>
        </Column>
      </div>
      {analysis.coachFeedback && (
        <p className="whitespace-pre-line rounded-lg border-brand border-l-4 bg-slate-50 p-3">
          {analysis.coachFeedback}
        </p>
      )}
      {hasSpeakers(call.transcript) ? (
        <SpeakerBlocks transcript={call.transcript} />
      ) : (
        <p className="whitespace-pre-wrap text-slate-700 text-sm">{call.transcript}</p>
      )}
    </section>
  );
}

/**
 * Renders a `dt` and `dd` pair, so it belongs inside a `dl`.
 */
function Fact({ name, children }: { name: string; children: ReactNode }) {
  return (
    <div className="rounded-lg bg-slate-50 px-3 py-2">
      <dt className="text-slate-500 text-xs">{name}</dt>
      <dd className="font-medium">{children}</dd>
    </div>
  );
}

/**
 * A null score shows a dash and an empty bar, while 0 shows "0", because `??` replaces just null
 * and undefined. A score of 72 gives an amber bar 72% wide. The width is taken as it comes, so it
 * relies on scores from 0 to 100.
 */
function CategoryBar({ name, score }: { name: string; score: number | null }) {
  return (
    <div className="text-sm">
      <p className="mb-1 flex justify-between gap-3">
        <span>{name}</span>
        <span className="font-medium tabular-nums">{score ?? '—'}</span>
      </p>
      <div className="h-2 overflow-hidden rounded-full bg-slate-200">
        <div className={`h-full ${scoreLook(score).bar}`} style={{ width: `${score ?? 0}%` }} />
      </div>
    </div>
  );
}

function Column({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div className="flex min-w-0 flex-col gap-2 text-sm">
      <h3 className="font-semibold">{title}</h3>
      {children}
    </div>
  );
}
