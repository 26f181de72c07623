/*
 * Shows the live call over the page, either as a full panel or as a small button, and draws
 * nothing without a call. Everything shown comes from the shared desk state that `useDesk` reads;
 * the buttons change it through `changeDesk` and `endCall` instead of keeping state here. The
 * typed reply is part of that state, so it outlasts the panel, which unmounts when minimized.
 */
import { Phone } from 'lucide-react';
import { useLayoutEffect } from 'react';
import { createPortal } from 'react-dom';
import { DIALER_LIVE_STATES, type DialerLiveState } from '#app/business/calls/dialer.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { letWorkBesideDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';
import { CustomerColumn } from './customer-column.tsx';
import { type DeskState, isInProgress } from './desk-state.ts';
import { changeDesk, endCall, useDesk, watchCall } from './live-desk.ts';
import { ReplyColumn } from './reply-column.tsx';

/** The customer whom the user's phone is calling, and the form for the reply. Nothing while no call is live. */
export function Desk({ userId }: { userId: string }) {
  const desk = useDesk();
  // Before anything is painted: the window may still hold the call of who was signed in before.
  useLayoutEffect(() => watchCall(userId), [userId]);
  // Stands after the hooks, whose order must not change between renders. The watch also has to run
  // while there is no call, or none would ever arrive.
  if (!desk.call) return null;
  // Beside the page, which an open dialog hides from screen readers.
  return createPortal(
    <aside
      ref={letWorkBesideDialogs}
      aria-label="Call on your phone"
      className="layer-dialer-desk pointer-events-auto fixed right-0 bottom-0"
    >
      {desk.isMinimized ? <MinimizedDesk {...desk} call={desk.call} /> : <DeskPanel {...desk} call={desk.call} />}
    </aside>,
    document.body,
  );
}

/**
 * The desk once a call is known to be there. The null check in `Desk` narrows `desk.call` but not
 * `desk` itself, which is why `call` is passed again after the spread.
 */
type OpenDesk = DeskState & { call: NonNullable<DeskState['call']> };

/**
 * Names the customer, or gives the number when the name is empty. Pressing it brings the panel
 * back.
 */
function MinimizedDesk({ call, isGone }: OpenDesk) {
  return (
    <button
      type="button"
      onClick={() => changeDesk({ isMinimized: false })}
      className="m-4 mb-[calc(var(--page-bottom)+1rem)] flex min-h-11 max-w-80 items-center gap-2 rounded-full bg-green-800 px-4 font-medium text-white shadow-xl"
    >
      <Phone className="size-4 shrink-0" aria-hidden />
      <span className="truncate">
        {labelOf(call, isGone)}: {call.name || call.phone}
      </span>
    </button>
  );
}

/**
 * Takes out what only the header and the error line need; the rest of the desk goes on to
 * `ReplyColumn`.
 */
function DeskPanel({ call, isEnding, error, ...desk }: OpenDesk) {
  // Read from the rest instead of being taken out above, so that `ReplyColumn` still receives it.
  const { isGone } = desk;
  // Busy from the press on, and also when the call itself says that its end was requested, for
  // instance after a reload has emptied the local flag.
  const isBeingEnded = isEnding || call.endCallRequested;
  return (
    <div className="flex h-dvh w-screen max-w-240 flex-col overflow-hidden bg-white desk:pb-(--page-bottom) shadow-xl">
      <header className="flex flex-wrap items-center gap-3 bg-green-800 px-5 py-3 text-white phone:px-3">
        <div className="min-w-0 flex-1 break-words phone:basis-full">
          <h2 className="font-semibold text-lg">{call.name || 'Unnamed'}</h2>
          <p>{[call.phone, call.businessName].filter(Boolean).join(' · ')}</p>
        </div>
        <span
          role="status"
          className={classNames(
            'rounded-full px-3 py-1 font-medium',
            LIVE_STATE_LOOKS[isGone ? 'WRAP_UP' : (call.liveState ?? 'ON_CALL')],
          )}
        >
          {labelOf(call, isGone)}
        </span>
        {isInProgress(call) && !isGone && (
          <Button tone="danger" busy={isBeingEnded} busyText="Ending call…" onClick={endCall}>
            End call
          </Button>
        )}
        <Button aria-label="Minimize" onClick={() => changeDesk({ isMinimized: true })}>
          –
        </Button>
      </header>
      {error && (
        <p role="alert" className="break-words bg-red-100 px-5 py-2 font-medium text-red-900 phone:px-3">
          {error}
        </p>
      )}
      <div className="grid min-h-0 flex-1 grid-cols-2 overflow-hidden phone:flex phone:flex-col phone:overflow-y-auto">
        <CustomerColumn call={call} />
        <ReplyColumn {...desk} call={call} />
      </div>
    </div>
  );
}

/** The colours of the badge on the green panel. */
const LIVE_STATE_LOOKS: Record<DialerLiveState, string> = {
  DIALING: 'bg-amber-200 text-amber-950',
  ON_CALL: 'bg-white text-green-900',
  WRAP_UP: 'bg-slate-900 text-white',
};

/**
 * A call that is gone keeps its last state, so `isGone` has to be asked first: otherwise the badge
 * could still show it as running. The state is text from the service that was merely cast to the
 * type; one that the table doesn't hold is shown as it came instead of as an empty badge.
 */
function labelOf({ liveState = 'ON_CALL' }: OpenDesk['call'], isGone: boolean): string {
  if (isGone) return 'No longer reported';
  return Object.hasOwn(DIALER_LIVE_STATES, liveState) ? DIALER_LIVE_STATES[liveState] : liveState;
}
