import { writeFailureText } from '#app/foundation/service/api.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { useFailure } from '#app/foundation/ui/messages/use-failure.ts';

export type ReplyPopupState = {
  /** As it holds now. */
  enabled: boolean;
  /** What an admin has decided, if anything. */
  override: 'on' | 'off' | null;
};

/** Where the screen tells what went wrong. */
export type PhoneFailure = Pick<ReturnType<typeof useFailure>, 'tell' | 'clear'>;

const PATH = '/dialer/reply-popup';

/** Whether the user is asked for a reply after calls. Without an answer there is neither switch nor pop-up. */
export function useReplyPopup(isReplyUser: boolean, failure: PhoneFailure) {
  const { data, isLoading, change, reload } = useServiceData<ReplyPopupState | null>(isReplyUser ? PATH : null, {
    on401: 'refuse',
  });
  const { run, isBusy } = useBusy();
  return {
    state: data ?? null,
    isLoading,
    isBusy: isBusy(),
    setEnabled: (enabled: boolean) =>
      run('change', async () => {
        failure.clear();
        const isStored = async () => (await reload()).data?.enabled === enabled;
        const answer = await sendChoice<ReplyPopupState | null>(PATH, {
          method: 'PUT',
          json: { enabled },
          wasDone: isStored,
        });
        if (answer.ok && answer.body) return change(() => answer.body);
        // An empty answer doesn't tell that it was done, but the setting does.
        if (answer.ok && (await isStored())) return;
        const text = !answer.ok && answer.status !== 401 && writeFailureText(answer);
        failure.tell('Reply pop-up', text || 'Could not change the setting.');
      }),
  };
}

export type ReplyPopup = ReturnType<typeof useReplyPopup>;
