import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { TestSendResult } from '#app/marketing/events/records.ts';
import { REFUSAL } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { lostText } from '#app/marketing/lost-text.ts';

type TestWish = {
  /** Who gets it. */
  name: string;
  /** The occasion, or the festival. */
  json: { occasionType: string } | { festivalId: string };
  sent: string;
  /** For a wish that the service sent in vain, without saying why. */
  unreached: string;
};

const IF_LOST = 'The wish may have been sent all the same: check WhatsApp before you send it again.';

/** Sends people or businesses of `path` a wish now, whatever the day: one at a time to each. */
export function useTestSends(path: string, news: News) {
  const { run, isBusy } = useLongRuns(path);
  return {
    isSendingTo: ({ id }: { id: string }) => isBusy(id),
    send: ({ id }: { id: string }, { name, json, sent, unreached }: TestWish) =>
      run(id, async () => {
        news.clearError();
        news.clearSuccess();
        const address = `${path}/${encodeURIComponent(id)}/send-test`;
        const answer = await request<TestSendResult | null>(address, { json, ...REFUSAL });
        const fail = (text: string) => news.fail(text, `Test wish for ${name}`);
        if (!answer.ok) fail(answer.isLost ? lostText(IF_LOST) : failureText(answer, 'Could not send'));
        else if (answer.body && !answer.body.sent) fail(answer.body.errorMessage || unreached);
        else news.succeed(sent);
      }),
  };
}
