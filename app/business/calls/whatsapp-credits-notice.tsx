/*
 * Asks the service whether the WhatsApp credits are out and shows a notice while they are, unless
 * it was hidden on this device today. The effect asks on mount, every two minutes and when the
 * page becomes visible again, and each question cancels the one before. A failed answer leaves the
 * notice as it was.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { isPageVisible } from '#app/foundation/native/watch-app-return.ts';
import { request } from '#app/foundation/service/request.ts';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { deviceDay } from '#app/foundation/text/dates.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

/** The day on which it was hidden last. */
const HIDDEN_KEY = 'quenvale_wa_credits_notice_dismissed_on';
const POLL_MS = 120_000;

/**
 * Tells those who call that their customers get no messages at present. Each device can hide it for a day. `onAnswer`
 * follows each question of the service, whatever came of it.
 */
export function WhatsAppCreditsNotice({ onAnswer }: { onAnswer?: () => void }) {
  const [isShown, setIsShown] = useState(false);
  // An effect event calls the latest onAnswer, so the effect can keep its empty dependency list
  // and the polling doesn't restart when the prop changes.
  const tell = useEffectEvent(() => onAnswer?.());
  useEffect(() => {
    let asking = new AbortController();
    const ask = async () => {
      asking.abort();
      asking = new AbortController();
      const { signal } = asking;
      const answer = await request<{ outOfCredits?: unknown } | null>('/whatsapp/credits', {
        signal,
        on401: 'refuse',
      });
      // A newer question has taken over or the notice is unmounted; going on could overwrite a
      // later answer.
      if (signal.aborted) return;
      tell();
      // The stored day is compared at each answer, so a hidden notice can return with the first
      // one after the day has changed.
      if (answer.ok) setIsShown(answer.body?.outOfCredits === true && readStored(HIDDEN_KEY) !== deviceDay());
    };
    const askWhenVisible = () => {
      if (isPageVisible()) ask();
    };
    ask();
    const interval = window.setInterval(ask, POLL_MS);
    document.addEventListener('visibilitychange', askWhenVisible);
    return () => {
      asking.abort();
      window.clearInterval(interval);
      document.removeEventListener('visibilitychange', askWhenVisible);
    };
  }, []);

  if (!isShown) return null;
  return (
    <div
      role="status"
      className="flex items-center gap-2 rounded-lg border border-amber-200 bg-amber-50 pl-3 text-amber-900 text-sm"
    >
      <p className="min-w-0 flex-1 py-2">
        <strong>⚠ WhatsApp paused: credits empty.</strong> Customers won't get call follow-up messages. Tell an admin.
      </p>
      <IconButton
        label="Hide for today"
        className="size-11! text-amber-900!"
        onClick={() => {
          // Hiding by state alone would last only until the next answer.
          writeStored(HIDDEN_KEY, deviceDay());
          setIsShown(false);
        }}
      >
        ✕
      </IconButton>
    </div>
  );
}
