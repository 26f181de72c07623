/*
 * Shows when the report was made, has it loaded anew, and sends it by WhatsApp on demand.
 * Reloading belongs to the caller, through `onRefresh` and `isReloading`; sending is handled here,
 * as a run of `useLongRuns`. `triggerWhatsApp` turns the service's answer into a text that is
 * empty on success, and that one value decides which notice follows.
 */
import { Bot, CheckCheck, RefreshCw } from 'lucide-react';
import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';

type ReportHeaderProps = {
  generatedAt: string;
  isSubmitted: boolean;
  /**
   * Concerns the refresh button alone; sending has its own busy state.
   */
  isReloading: boolean;
  onRefresh: () => void;
};

/** The report's time, and what can be done with all of it. */
export function ReportHeader({ generatedAt, isSubmitted, isReloading, onRefresh }: ReportHeaderProps) {
  const [isSent, setIsSent] = useState(false);
  const failure = useFailure();
  const { run, isBusy } = useLongRuns('CEO report');
  const sendReportWhatsApp = () =>
    run('send', async () => {
      // Both old outcomes go before the new request starts, or the success of an earlier send
      // would still stand there while this one runs.
      setIsSent(false);
      failure.clear();
      const problem = await triggerWhatsApp();
      failure.tell('WhatsApp report', problem);
      // An empty text is the sign of success, so the success notice shows only when there is no
      // problem to tell.
      setIsSent(!problem);
    });
  return (
    <>
      <header className="flex items-center gap-3 max-[430px]:flex-wrap">
        <Bot className="size-9 shrink-0 text-indigo-700" aria-hidden />
        <div className="min-w-0 flex-1">
          <h1 className="font-semibold text-xl">Virtual CEO</h1>
          <p className="text-slate-500 text-xs">
            Last updated: {formatDate(generatedAt, 'short day month year clock')} · Auto-WhatsApp daily at 10:00 AM
          </p>
        </div>
        <div className="flex flex-wrap items-center justify-end gap-2 max-[430px]:w-full max-[430px]:justify-start">
          {isSubmitted && (
            <span className="inline-flex items-center gap-1 rounded-full bg-green-100 px-3 py-1 font-semibold text-green-800 text-xs">
              <CheckCheck className="size-4" aria-hidden /> Review done today
            </span>
          )}
          <Button busy={isReloading} onClick={onRefresh}>
            <RefreshCw className="size-4" aria-hidden />
            Refresh
          </Button>
          <Button
            tone="own"
            disabled={isBusy()}
            onClick={sendReportWhatsApp}
            className={isBusy() ? 'bg-slate-500 text-white' : 'bg-[#0f7a41] text-white hover:bg-[#0c6535]'}
          >
            {isBusy() ? 'Sending…' : 'Send WhatsApp Now'}
          </Button>
        </div>
      </header>
      {isSent && <Notice tone="success">✅ WhatsApp report sent to Soreli & Ivander!</Notice>}
      {failure.text && <Notice tone="error">❌ {failure.text}</Notice>}
    </>
  );
}

/** A gateway that gives up waiting for the service tells nothing of the messages. */
const NO_ANSWER: readonly (number | null)[] = [null, 502, 504];

const FAILED = 'WhatsApp send failed. Check phone numbers in environment variables.';

/**
 * Kept apart from `FAILED`, because sending again after a lost answer could deliver the messages
 * twice.
 */
const UNSURE =
  'The server gave no answer. The WhatsApp report may have been sent all the same. Check before you send it again.';

/** It is read, but sends messages: so it is never tried again by itself. Gives what went wrong, or an empty text. */
async function triggerWhatsApp(): Promise<string> {
  // Read before the request, as the connection may change while it runs. If the browser is offline
  // at the start, the request can't have reached the service.
  const mayArrive = navigator.onLine;
  const answer = await request('/virtual-ceo/trigger-whatsapp', { on401: 'refuse', read: 'text' });
  if (answer.ok) return '';
  // Online, a 504 gives `UNSURE` and a 500 gives `FAILED`. A null status gives `UNSURE` only if
  // the browser was online at the start.
  return mayArrive && NO_ANSWER.includes(answer.status) ? UNSURE : FAILED;
}
