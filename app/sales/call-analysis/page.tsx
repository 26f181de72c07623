/*
 * Brings the call analysis together: details on one side, the transcript on the other, and the
 * score card below once there is a result. The typed details live here and flow into
 * useCallAnalysis, whose work object drives both panels and the card. The academy's topics are
 * loaded besides, for the score card.
 */
import { useState } from 'react';
import { Link } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { readAcademy } from '../academy/records.ts';
import { CallDetailsPanel } from './call-details-panel.tsx';
import { CALL_ANALYSIS_TYPES } from './records.ts';
import { ScoreCard } from './score-card.tsx';
import { TranscriptPanel } from './transcript-panel.tsx';
import { UNSAVED_TEXT, useCallAnalysis } from './use-call-analysis.ts';

export default function CallAnalysisPage() {
  return (
    <DashboardShell>
      <CallAnalysis />
    </DashboardShell>
  );
}

function CallAnalysis() {
  const user = useSessionUser();
  // Without a user there is no path to load yet; it appears as soon as the session user is known.
  const academy = useServiceData(user ? '/sales-learning/topics' : null, { on401: 'refuse', accept: readAcademy });
  // The agent's name is missing at first, which means "not typed yet" and differs from an emptied
  // box.
  const [typed, setTyped] = useState<{ agentName?: string; customerName: string; callType: string }>({
    customerName: '',
    callType: CALL_ANALYSIS_TYPES[0],
  });
  // The user's own name fills in until something is typed. Because of ??, a cleared box stays ''
  // and doesn't jump back to that name.
  const details = { ...typed, agentName: typed.agentName ?? user?.fullName ?? '' };
  const work = useCallAnalysis(details);
  // Guards against leaving while the work holds unsaved text, so the flag must come from the same
  // work object that the panels change.
  useLeaveGuard(work.hasUnsavedText, UNSAVED_TEXT);

  // The score card doesn't wait for the academy: while its topics are loading or have failed, it
  // gets an empty list.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div>
          <h1 className="font-semibold text-xl">Call Analysis</h1>
          <p className="text-slate-500 phone:text-xs">Upload a sales call, transcribe it, and coach the next action.</p>
        </div>
        <nav className="flex gap-2" aria-label="Saved calls">
          <Link to="/call-analysis/history" className={buttonLook()}>
            History
          </Link>
          <Link to="/call-analysis/leaderboard" className={buttonLook()}>
            Leaderboard
          </Link>
        </nav>
      </header>
      <div className="grid items-start gap-4 phone:grid-cols-1 phone:gap-3 desk:grid-cols-[20rem_minmax(0,1fr)]">
        <CallDetailsPanel
          work={work}
          details={details}
          onChange={(changed) => setTyped((current) => ({ ...current, ...changed }))}
        />
        <TranscriptPanel work={work} />
      </div>
      {work.result && (
        <ScoreCard
          scored={work.result}
          topics={academy.data?.topics ?? []}
          isSaving={work.isAnalysing}
          onSave={work.saveAgain}
        />
      )}
    </div>
  );
}
