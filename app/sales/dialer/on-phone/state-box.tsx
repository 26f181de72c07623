/*
 * Shows the dialer's state as a line of text with the buttons that fit it, and a running clock
 * during a call. State and intent choose both text and buttons; the box changes nothing itself and
 * passes presses to its callbacks. The clock is a component of its own, so its tick each second
 * doesn't render the whole box again.
 */
import { useEffect, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { isActive, type Session } from '../session/machine.ts';
import { type CallingChoice, isListByDay } from '../session/next-number.ts';
import { clockText } from './clock-text.ts';

type StateBoxProps = {
  session: Session;
  choice: CallingChoice;
  canStart: boolean;
  onStart: () => void;
  onResume: () => void;
  onPause: () => void;
  onStop: () => void;
};

/** Where the dialer stands, and what can be done about it: in sight, however much stands above it. */
export function StateBox({ session, choice, canStart, onStart, onResume, onPause, onStop }: StateBoxProps) {
  const { state, intent, isStarting, connectedAt } = session;
  // "Pause" and the line "Will … after this call" exclude each other: one needs the intent
  // 'continue', the other needs any other intent. "Stop" stays there in both cases.
  const isCalling = state === 'dialing' || state === 'onCall';
  return (
    <section
      aria-label="Dialer"
      className="layer-page sticky bottom-[calc(var(--page-bottom)+0.5rem)] flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 text-center text-base phone:p-3"
    >
      <div role="status">
        {state === 'onCall' && connectedAt !== null ? (
          <p>
            On call <CallClock since={connectedAt} />
          </p>
        ) : (
          <p>{state === 'empty' ? emptyText(choice) : STATE_LINES[state]}</p>
        )}
        {isCalling && intent !== 'continue' && <p className="text-slate-600">Will {intent} after this call.</p>}
      </div>
      <div className="grid auto-cols-fr grid-flow-col gap-2">
        {!isActive(session) && (
          <Button tone="primary" busy={isStarting} disabled={!canStart} onClick={onStart}>
            Start Dialing
          </Button>
        )}
        {state === 'paused' && (
          <Button tone="primary" busy={isStarting} onClick={onResume}>
            Resume
          </Button>
        )}
        {isCalling && intent === 'continue' && <Button onClick={onPause}>Pause</Button>}
        {isActive(session) && (
          <Button tone="own" className="bg-slate-800 text-white hover:bg-slate-900" onClick={onStop}>
            Stop
          </Button>
        )}
      </div>
    </section>
  );
}

/**
 * Shared by 'outcome' and 'saving', so the status line stays the same when a save begins.
 */
const ENDED = 'Call ended — save the outcome (here or on your PC).';

/**
 * The Record type demands a line for every state, so a new state won't compile without one. The
 * 'onCall' line shows when connectedAt is null; otherwise the clock takes its place.
 */
const STATE_LINES: Record<Session['state'], string> = {
  idle: 'Tap Start Dialing to call your queue.',
  loading: 'Getting the next lead…',
  dialing: 'Calling…',
  onCall: 'On call',
  outcome: ENDED,
  saving: ENDED,
  paused: 'Paused.',
  empty: 'No more leads to call right now.',
  stopped: 'Dialer stopped.',
};

/**
 * A day narrows the queue only for a list by day with addedOn other than 'ANY'; in all other cases
 * the general line is the true one.
 */
function emptyText({ list, addedOn }: CallingChoice): string {
  return isListByDay(list) && addedOn !== 'ANY' ? 'No more uncalled leads added on that day.' : STATE_LINES.empty;
}

function CallClock({ since }: { since: number }) {
  const [seconds, setSeconds] = useState(0);
  // The first count runs at once, or the clock would show its old value for a second. Each tick
  // measures from `since` instead of adding one, so delayed timers lose no time: 65,400 ms after
  // it, the count is 65. The cleanup ends the timer when the call changes or the clock goes.
  useEffect(() => {
    const count = () => setSeconds(Math.floor((Date.now() - since) / 1000));
    count();
    const timer = setInterval(count, 1000);
    return () => clearInterval(timer);
  }, [since]);
  // It would be read out every second.
  return (
    <strong aria-live="off" className="tabular-nums">
      {clockText(seconds)}
    </strong>
  );
}
