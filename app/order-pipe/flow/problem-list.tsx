/*
 * Lists the issues of the draft as buttons that lead to the step concerned. The editor renders it
 * after a first try to save and moves the focus to its box through ref, which works because
 * tabIndex -1 lets a script focus it.
 */
import type { Ref } from 'react';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';
import type { PipeIssue } from './changes/validate-pipe.ts';
import { issueText } from './questions.ts';

type ProblemListProps = {
  ref: Ref<HTMLDivElement>;
  draft: PipeConfig;
  ctx: PipeContext;
  issues: readonly PipeIssue[];
  onOpen: (id: string) => void;
};

/** What keeps the pipe from being saved, each with the way to it. */
export function ProblemList({ ref, draft, ctx, issues, onOpen }: ProblemListProps) {
  return (
    <div
      ref={ref}
      role="alert"
      tabIndex={-1}
      className="rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800"
    >
      <h3 className="font-semibold">
        {issues.length === 1 ? 'Fix this before saving' : `Fix these ${issues.length} things before saving`}
      </h3>
      <ul>
        {issues.map((issue) => {
          // Null stands for a problem of the pipe as a whole. There is no step to open then, so
          // its button is disabled and shows plain text.
          const { stepId } = issue;
          const text = issueText(draft, ctx, issue);
          return (
            <li key={`${stepId} ${issue.fieldId} ${issue.ruleId} ${text}`}>
              <button
                type="button"
                disabled={stepId === null}
                onClick={() => stepId !== null && onOpen(stepId)}
                className="min-h-7 break-words text-left enabled:underline phone:min-h-11 touch:min-h-11"
              >
                {text}
              </button>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
