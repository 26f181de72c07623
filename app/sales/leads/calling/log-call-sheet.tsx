import { useState } from 'react';
import { type FullLead, LEAD_CALL_OUTCOMES, type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRest } from '#app/foundation/ui/use-rest.ts';
import { Timeline } from '#app/sales/leads/drawer/timeline.tsx';

type LogCallSheetProps = {
  name: string;
  phone: string;
  /** Whose history tells, after a lost answer, whether the call was logged. */
  leadId?: string | null;
  note: string;
  onNote: (note: string) => void;
  /** Sends how the call went; gives the failure, if it is one. */
  onLog: (outcome: LeadCallOutcome) => Promise<FailedAnswer | null>;
  onCancel: () => void;
  /** What comes after it. */
  hint?: string | false;
};

/** Asks how a call went. */
export function LogCallSheet(props: LogCallSheetProps) {
  const { name, phone, leadId, note, onNote, onLog, onCancel, hint } = props;
  const [failure, setFailure] = useState<FailedAnswer | null>(null);
  const [tries, setTries] = useState(0);
  const { run, isBusy } = useBusy();
  const area = useRest<HTMLDivElement>(isBusy());
  return (
    <Dialog
      title="Log call"
      onClose={onCancel}
      // The note is there again when the sheet is.
      unsaved={false}
      actions={<Button onClick={onCancel}>Cancel</Button>}
    >
      <div ref={area} className="flex flex-col gap-3">
        <div className="break-words">
          <p className="font-semibold text-base text-slate-900">{name}</p>
          <p className="text-slate-600 tabular-nums">{phone}</p>
        </div>
        <textarea
          aria-label="Call notes"
          placeholder="Call notes (optional)..."
          rows={3}
          value={note}
          onChange={({ target }) => onNote(target.value)}
          className="field-box"
        />
        <CallOutcomes
          onPick={(outcome) =>
            run('log', async () => {
              setFailure(await onLog(outcome));
              setTries((before) => before + 1);
            })
          }
        />
        {hint && <p className="text-center text-slate-500 text-xs">{hint}</p>}
        {failure && <Notice tone="error">{failureText(failure, 'Could not log the call.')}</Notice>}
        {failure?.isLost && leadId && <LatestSteps key={tries} leadId={leadId} />}
      </div>
    </Dialog>
  );
}

const OUTCOME_LOOKS: Record<LeadCallOutcome, string> = {
  ANSWERED: 'bg-green-700 hover:bg-green-800',
  BUSY: 'bg-amber-700 hover:bg-amber-800',
  NO_ANSWER: 'bg-red-700 hover:bg-red-800',
};

const OUTCOMES = Object.keys(LEAD_CALL_OUTCOMES) as LeadCallOutcome[];

function CallOutcomes({ onPick }: { onPick: (outcome: LeadCallOutcome) => void }) {
  return (
    <fieldset>
      <legend className="mb-1 font-medium text-slate-700 text-xs phone:text-sm">Call outcome</legend>
      <div className="grid grid-cols-3 gap-2">
        {OUTCOMES.map((outcome) => (
          <Button
            key={outcome}
            tone="own"
            className={`px-1 text-white ${OUTCOME_LOOKS[outcome]}`}
            onClick={() => onPick(outcome)}
          >
            {LEAD_CALL_OUTCOMES[outcome].label}
          </Button>
        ))}
      </div>
    </fieldset>
  );
}

/** The end of a lead's history, as it is stored now. */
function LatestSteps({ leadId }: { leadId: string }) {
  const { data } = useServiceData<FullLead>(leadPath(leadId), { accept: readFullLead, on401: 'refuse' });
  const latest = data?.activities.toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)).slice(0, 3);
  return (
    latest && (
      <section aria-label="Saved last">
        <h3 className="mb-1 font-medium text-slate-700 text-xs">Saved last for this lead</h3>
        <Timeline activities={latest} />
      </section>
    )
  );
}
