/*
 * Draws the dialer's screen on the phone and connects its parts. The session from useDialerSession
 * decides what is shown, and buttons act on it by sending events. The calling choice and the
 * phone's setup live in hooks of their own and feed the session its next path and its SIM.
 * Starting goes from the StateBox through the ListSheet to a start event; once a call has ended,
 * the OutcomeSheet asks for the reply and sends its own events to the same session.
 */
import { useState } from 'react';
import { AgentCallStats } from '#app/business/calls/agent-call-stats.tsx';
import { WhatsAppCreditsNotice } from '#app/business/calls/whatsapp-credits-notice.tsx';
import { tellLoggedCalls, useCallCountRefresh } from '#app/foundation/native/use-call-count-refresh.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { isActive, isInCall } from '../session/machine.ts';
import { callingText, nextNumberPath } from '../session/next-number.ts';
import { useCallingChoice } from '../session/use-calling-choice.ts';
import { useDialerSession } from '../session/use-dialer-session.ts';
import { usePhoneSetup } from '../session/use-phone-setup.ts';
import { CallCounters, readCounts } from './call-counters.tsx';
import { CustomerCard } from './customer-card.tsx';
import { ListSheet } from './list-sheet.tsx';
import { OutcomeSheet } from './outcome-sheet.tsx';
import { PermissionHelp } from './permission-help.tsx';
import { ProblemLines } from './problem-lines.tsx';
import { SellerChoice, useSellers } from './seller-choice.tsx';
import { SimChoice } from './sim-choice.tsx';
import { StateBox } from './state-box.tsx';

/** Calls one customer after the other from this phone. */
export function DialerOnPhone() {
  // Handed to the hooks below as a value, because hooks have to run on every render and can't be
  // skipped for users who aren't admins.
  const isAdmin = useSessionUser()?.role === 'ADMIN';
  const choices = useCallingChoice(isAdmin);
  const { choice } = choices;
  const setup = usePhoneSetup();
  const sellers = useSellers(isAdmin);
  const counts = useServiceData('/dialer/session-stats', { accept: readCounts, on401: 'refuse' });
  // Ties the counters to logged calls: the session gets tellLoggedCalls as countCalls, and this
  // hook gets the reload that fetches the figures again.
  useCallCountRefresh(counts.reload);
  // A refused SIM is forgotten through the setup, so the choice kept there doesn't go on naming
  // it.
  const { session, send } = useDialerSession({
    nextPath: nextNumberPath(choice),
    simId: setup.simId,
    countCalls: tellLoggedCalls,
    onSimRefused: setup.forgetSim,
  });
  const [isChoosing, setChoosing] = useState(false);

  const isRunning = isActive(session);
  // The call is over but its reply isn't saved yet. This swaps the leave warning, moves the
  // problem lines and opens the outcome sheet.
  const hasEnded = session.state === 'outcome' || session.state === 'saving';
  // Guards just while a call is on and its reply is still open. Which of the two sentences is used
  // depends on whether the call itself has ended.
  useLeaveGuard(
    isInCall(session) && !session.isReplyOver,
    hasEnded
      ? "The reply to this call hasn't been saved yet."
      : 'You are in a call. Without this page the dialer stops, and nobody is asked how the call went.',
  );
  // One error at a time, the session's own first, then the phone's setup, then the list of
  // sellers.
  const error = session.error || setup.problem || sellers.problem;
  // Made once and placed in one of two spots: near the top of the page, or inside the outcome
  // sheet after a call, where the agent is looking then.
  const problems = <ProblemLines error={error} simWarning={session.simWarning} />;

  /** Where something stands against it, the error line says what. */
  const startUnless = (obstacle: string) => send(obstacle ? { type: 'say', text: obstacle } : { type: 'start' });
  return (
    <>
      <h1 className="font-semibold text-xl">Auto Dialer</h1>
      <WhatsAppCreditsNotice />
      {!hasEnded && problems}
      <CallCounters counts={counts.data} />
      <AgentCallStats />
      <PermissionHelp setup={setup} />
      {isRunning && <p className="font-medium">Calling list: {callingText(choice)}</p>}
      {isAdmin && (
        <SellerChoice
          sellers={sellers.list}
          value={choice.agentId}
          onChange={choices.setAgentId}
          isLocked={isRunning || session.isStarting}
        />
      )}
      <SimChoice
        setup={setup}
        // A pause is where one is asked to check it, or to choose it anew.
        isLocked={(isRunning && session.state !== 'paused') || session.isStarting}
        onChange={(id) => {
          // After a new choice the empty text clears the session's error, which may have been
          // about the SIM chosen before.
          setup.chooseSim(id);
          send({ type: 'say', text: '' });
        }}
      />
      {isRunning && session.item && <CustomerCard item={session.item} />}
      <StateBox
        session={session}
        choice={choice}
        canStart={setup.permissions?.allGranted !== false}
        onStart={() => {
          // Sent even when there is no obstacle, since the empty text then removes an older error.
          // The list opens just when nothing stands in the way.
          send({ type: 'say', text: setup.obstacle });
          if (!setup.obstacle) setChoosing(true);
        }}
        onResume={() => startUnless(setup.missingSim)}
        onPause={() => send({ type: 'pause' })}
        onStop={() => send({ type: 'stop' })}
      />
      {isChoosing && (
        <ListSheet
          choices={choices}
          onClose={() => setChoosing(false)}
          onStart={() => {
            // The sheet closes first, so that an obstacle told now isn't hidden behind it. The
            // obstacle is checked again because the setup may have changed while the sheet was
            // open. Resuming after a pause asks just for a missing SIM and skips the sheet, as the
            // list is already chosen.
            setChoosing(false);
            startUnless(setup.obstacle);
          }}
        />
      )}
      {hasEnded && session.item && session.ended && (
        <OutcomeSheet session={session} item={session.item} ended={session.ended} send={send}>
          {problems}
        </OutcomeSheet>
      )}
    </>
  );
}
