/*
 * Runs the state machine of `step` against the phone and the service. Whatever happens goes to
 * `send`, which steps the newest session, shows the result and hands each task to `carryOut`; the
 * outcome of a task mostly comes back through `send` as another event. Beside this loop, one
 * effect polls for the desk's answer during a call, and another reports the live state whenever it
 * changes. Leaving the page or signing out sends `leave` and a last report.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { DeskAnswer, DialerQueueItem, DialerResult, LiveStateReport } from '#app/business/calls/dialer.ts';
import { standingReply } from '#app/business/calls/saved-reply.ts';
import { dialer } from '#app/foundation/native/call-manager.ts';
import { commandRefusal, isPhoneCommand } from '#app/foundation/native/place-call.ts';
import { loadFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { SIGN_OUT_EVENT } from '#app/foundation/session/session.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { saveFailure } from '#app/sales/save-failure.ts';
import { type DialerEvent, isInCall, liveReport, NEW_SESSION, step, type Task } from './machine.ts';
import { readQueueItem } from './next-number.ts';

const DESK_POLL_MS = 2000;

/** What the session needs to know of its screen whenever it does something. */
type Surroundings = {
  /** Where the next number is asked for. */
  nextPath: string;
  /** Empty leaves the SIM to the phone. */
  simId: string;
  countCalls: () => unknown;
  /** The phone has refused the chosen SIM. */
  onSimRefused: () => unknown;
  /**
   * A function and not a flag, because a task asks it after waiting, when the page may have closed
   * in the meantime.
   */
  isGone: () => boolean;
};

/** Drives the dialer of `machine.ts` with the phone and the service, for as long as its page is open. */
export function useDialerSession(surroundings: Omit<Surroundings, 'isGone'>) {
  const [session, show] = useState(NEW_SESSION);
  // What `send` steps from. The state above changes only with the next render, so two events in a
  // row would otherwise both start from the same old session.
  const latest = useRef(NEW_SESSION);
  const isGone = useIsGone();
  // Refreshed after each render, so that `send` and the phone's listeners can stay the same and
  // still use the newest path, SIM and callbacks.
  const around = useRef({ ...surroundings, isGone });
  useEffect(() => {
    around.current = { ...surroundings, isGone };
  });

  // The session is stored and shown before its tasks run, because a task can send at once: a
  // refused phone command does so within this loop. Showing `next` after the loop would put the
  // older session back on the screen.
  const send = useCallback((event: DialerEvent) => {
    const { session: next, tasks } = step(latest.current, event);
    latest.current = next;
    show(next);
    for (const task of tasks) carryOut(task, around.current, send);
  }, []);

  useEffect(() => {
    const listeners = [
      dialer.onCallStarted(({ number }) => send({ type: 'callStarted', number, at: Date.now() })),
      dialer.onCallEnded((report) => send({ ...report, type: 'callEnded' })),
      dialer.onControl(({ action }) => send({ type: 'control', action })),
      dialer.onError(({ message }) => {
        send({ type: 'phoneFailed', text: message });
        // Only these words tell a refused SIM from other phone errors, so the message and this
        // check have to change together.
        if (message.includes('SIM chosen')) around.current.onSimRefused();
      }),
    ];
    return () => {
      // Each listener is a promise of its handle, so one still being registered at unmount is
      // removed as soon as its handle arrives.
      for (const listener of listeners) listener.then((handle) => handle.remove()).catch(() => {});
    };
  }, [send]);

  const tellDesk = useLiveReports(liveReport(session));
  useEffect(() => {
    const staying = new AbortController();
    const { signal } = staying;
    // Also the effect's cleanup, so after a sign-out it runs again when the page closes; the abort
    // only takes the window listeners away. The last report is posted by hand, since after
    // unmounting no effect would send it.
    const leave = () => {
      staying.abort();
      send({ type: 'leave' });
      tellDesk({ state: 'NONE' });
    };
    window.addEventListener(SIGN_OUT_EVENT, leave, { signal });
    // Never when it is hidden: each call covers it.
    window.addEventListener('pagehide', ({ persisted }) => persisted || leave(), { signal });
    return leave;
  }, [send, tellDesk]);

  const { state, item } = session;
  const awaitedPhone = isInCall(session) && state !== 'saving' ? item?.phone : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer that comes after a change of state or number is an old one.
  useEffect(() => {
    if (awaitedPhone === undefined) return;
    const listening = new AbortController();
    const ask = async () => {
      const path = `/dialer/desk-response?phone=${encodeURIComponent(awaitedPhone)}`;
      const answer = await request<DeskAnswer | null>(path, { on401: 'refuse', signal: listening.signal });
      // An answer that arrives after the abort belongs to an earlier state or number. A failed or
      // empty one is dropped silently, because the timer asks again.
      if (listening.signal.aborted || !answer.ok || !answer.body) return;
      send({ type: 'deskAnswered', phone: awaitedPhone, answer: answer.body });
    };
    ask();
    const timer = setInterval(ask, DESK_POLL_MS);
    return () => {
      clearInterval(timer);
      listening.abort();
    };
  }, [send, awaitedPhone, state, item]);

  return { session, send };
}

export type SendToDialer = ReturnType<typeof useDialerSession>['send'];

/**
 * `send` doesn't wait for this promise, so what the phone throws is caught here and mostly becomes
 * an event. Where a task carries a `turn`, it goes back unchanged with the outcome.
 */
async function carryOut(task: Task, around: Surroundings, send: SendToDialer): Promise<void> {
  switch (task.do) {
    case 'startSession': {
      const { turn } = task;
      try {
        await dialer.startSession();
        return send({ type: 'sessionStarted', turn });
      } catch (failure) {
        return send({ type: 'sessionRefused', turn, text: thrownText(failure) });
      }
    }
    case 'stopSession':
      return dialer.stopSession().catch(() => {});
    case 'fetchNext': {
      const { turn } = task;
      const answer = await request<{ item?: DialerQueueItem | null } | null>(around.nextPath, { attempts: 2 });
      if (!answer.ok) return send({ type: 'nextFailed', turn, text: loadFailureText(answer) });
      // An answer without an item arrives as `nextCame` with null, not as a failure.
      return send({ type: 'nextCame', turn, item: readQueueItem(answer.body?.item) });
    }
    case 'call': {
      const { number, turn } = task;
      if (isPhoneCommand(number)) {
        return send({ type: 'numberRefused', turn, text: commandRefusal(number), at: Date.now() });
      }
      try {
        // Success sends nothing from here: the `onCallStarted` listener reports that the call has
        // begun.
        return await dialer.startCall(number, around.simId || undefined);
      } catch (failure) {
        return send({ type: 'callRefused', turn, text: `Could not start the call: ${thrownText(failure)}` });
      }
    }
    case 'endCall':
      try {
        return await dialer.endCall();
      } catch (failure) {
        return send({ type: 'say', text: `Could not end the call from the PC: ${thrownText(failure)}` });
      }
    case 'save': {
      const { action, result } = task;
      const answer = await request<DialerResult | null>('/dialer/result', {
        json: result,
        on401: 'refuse',
        keepalive: true,
      });
      // An empty answer doesn't tell that it is saved. The service knows the call, so it can be sent again.
      if (answer.ok && answer.body !== null) {
        return send({ type: 'saved', action, standing: standingReply(result, answer.body) });
      }
      // An ok answer gets this far only with a null body, and then there is no failure to pass on.
      const text = saveFailure(answer.ok ? null : answer, NOT_SAVED);
      // Once the page is gone, nobody would see the text in the session, so a message box shows it
      // with the number it belongs to.
      if (around.isGone()) showMessage(text, { title: `Reply of ${result.number}` });
      return send({ type: 'saveFailed', text });
    }
    case 'countCalls':
      around.countCalls();
  }
}

const NOT_SAVED = 'Could not save the reply. Check your connection and tap Save again.';

/** Tells the desk of each change. A report that gets lost isn't repeated. Gives what tells of the end. */
function useLiveReports(report: LiveStateReport | null): (report: LiveStateReport) => void {
  // The last report posted, as JSON. It is set before the request goes out, so the same report
  // isn't posted twice in a row, even if the first was lost.
  const posted = useRef('');
  const post = useCallback((next: LiveStateReport) => {
    posted.current = JSON.stringify(next);
    request('/dialer/live-state', { json: next, on401: 'refuse', keepalive: true });
  }, []);
  // As text, reports compare by content: a new object with the same fields doesn't run the effect
  // again.
  const text = report && JSON.stringify(report);
  useEffect(() => {
    if (text && text !== posted.current) post(JSON.parse(text));
  }, [text, post]);
  return post;
}
