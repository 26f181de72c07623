import { Check, PhoneMissed, RefreshCw } from 'lucide-react';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { type FullLead, LEAD_CALL_OUTCOMES, type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { Timeline } from '#app/sales/leads/drawer/timeline.tsx';
import { Mark } from '#app/sales/leads/mark.tsx';

/** Why a call isn't logged as it stands in its report. `arrived` is what an earlier try has logged after all. */
type NotLogged = FailedAnswer & { arrived?: unknown };

export type CallReportProps = {
  /** Whose history is shown where it is unsure what was logged. */
  leadId?: string | null;
  note: string;
  onNote: (note: string) => void;
  /** Sends how the call went; gives the failure, if it is one. */
  onLog: (outcome: LeadCallOutcome) => Promise<NotLogged | null>;
  /** Goes on after a call whose answer got lost, and that is saved all the same. */
  onSaved?: () => void;
};

type OwnProps = {
  /** Whom the call was with. */
  name: string;
  /** Attributes of the note's box. */
  box: ComponentProps<'textarea'>;
  /** What stands over the outcomes. */
  legend: string;
  /** Each outcome has its mark. */
  hasMarks?: boolean;
  /** There is no call to be logged. */
  isResting?: boolean;
  /** What comes after it. */
  children?: ReactNode;
};

/** How a call went, and what was said: a press on an outcome sends both. */
export function CallReport(props: CallReportProps & OwnProps) {
  const { leadId, name, note, onNote, onLog, onSaved, box, legend, hasMarks, isResting = false, children } = props;
  const failure = useFailure();
  /** The lead's last steps show what was logged. */
  const [isUnsure, setIsUnsure] = useState(false);
  const [tries, setTries] = useState(0);
  const { run, isBusy } = useBusy();
  const area = useRestWhileSending<HTMLDivElement>(isBusy());
  const log = (outcome: LeadCallOutcome) =>
    run('log', async () => {
      const failed = await onLog(outcome);
      failure.clear();
      if (failed) {
        const text = failed.arrived ? FIRST_LOGGED : failureText(failed, 'Could not log the call.');
        failure.tell(`Call with ${name}`, text);
      }
      setIsUnsure(Boolean(failed?.arrived || failed?.isLost));
      setTries((before) => before + 1);
    });
  return (
    <div ref={area} className="flex flex-col gap-3">
      <textarea
        {...box}
        data-note-field
        value={note}
        onChange={({ target }) => onNote(target.value)}
        className="field-box"
      />
      <fieldset disabled={isResting}>
        <legend className="mb-1 font-medium text-slate-700 text-xs phone:text-sm">{legend}</legend>
        <div className="grid grid-cols-3 gap-2">
          {OUTCOMES.map((outcome) => (
            <Button
              key={outcome}
              tone="own"
              className={`px-1! text-white ${OUTCOME_LOOKS[outcome].className}`}
              onClick={() => log(outcome)}
            >
              {hasMarks && <Mark {...OUTCOME_LOOKS[outcome].mark} />}
              {LEAD_CALL_OUTCOMES[outcome].label}
            </Button>
          ))}
        </div>
      </fieldset>
      {children}
      {failure.text && (
        <div key={tries} ref={bringIntoView} className={IN_VIEW}>
          <Notice tone="error">{failure.text}</Notice>
        </div>
      )}
      {isUnsure && leadId && <LatestSteps key={`steps ${tries}`} leadId={leadId} onSaved={onSaved} />}
    </div>
  );
}

const FIRST_LOGGED = "Your first try has arrived after all. What you have changed since isn't saved.";

/** Clear of the phone's bars. */
const IN_VIEW = 'scroll-mb-[calc(var(--page-bottom)+0.75rem)]';

function bringIntoView(element: HTMLElement | null): void {
  element?.scrollIntoView({ block: 'nearest' });
}

const OUTCOMES = Object.keys(LEAD_CALL_OUTCOMES) as LeadCallOutcome[];

const OUTCOME_LOOKS: Record<LeadCallOutcome, { className: string; mark: ComponentProps<typeof Mark> }> = {
  ANSWERED: { className: 'bg-green-700 hover:bg-green-800', mark: { emoji: '✅', Icon: Check } },
  BUSY: { className: 'bg-amber-700 hover:bg-amber-800', mark: { emoji: '🔄', Icon: RefreshCw } },
  NO_ANSWER: { className: 'bg-red-700 hover:bg-red-800', mark: { emoji: '📵', Icon: PhoneMissed } },
};

/** The end of a lead's history, as it is stored now. */
function LatestSteps({ leadId, onSaved }: { leadId: string } & Pick<CallReportProps, 'onSaved'>) {
  const { data } = useServiceData<FullLead>(leadPath(leadId), { accept: readFullLead, on401: 'refuse' });
  const latest = data?.activities.toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)).slice(0, 3);
  return (
    latest && (
      <section ref={bringIntoView} aria-label="Saved last" className={IN_VIEW}>
        <h3 className="mb-1 font-medium text-slate-700 text-xs">Saved last for this lead</h3>
        <Timeline activities={latest} />
        {onSaved && (
          <Button small onClick={onSaved} className="mt-2">
            The call is there, go on
          </Button>
        )}
      </section>
    )
  );
}
