import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

export type ReplyPopupState = {
  /** As it holds now. */
  enabled: boolean;
  /** What an admin has decided, if anything. */
  override: 'on' | 'off' | null;
};

const PATH = '/dialer/reply-popup';

/** Whether the user is asked for a reply after calls. Without an answer there is neither switch nor pop-up. */
export function useReplyPopup(isReplyUser: boolean, onFailure: (text: string) => void) {
  const { data, change, reload } = useServiceData<ReplyPopupState | null>(isReplyUser ? PATH : null, {
    on401: 'refuse',
  });
  const { run, isBusy } = useBusy();
  return {
    state: data ?? null,
    isBusy: isBusy(),
    setEnabled: (enabled: boolean) =>
      run('change', async () => {
        onFailure('');
        const answer = await request<ReplyPopupState | null>(PATH, { method: 'PUT', json: { enabled } });
        const state = answer.ok ? answer.body : null;
        if (state) return change(() => state);
        onFailure((!answer.ok && answer.status !== 401 && writeFailureText(answer)) || 'Could not change the setting.');
        if (!answer.ok && answer.isLost) await reload();
      }),
  };
}

export type ReplyPopup = ReturnType<typeof useReplyPopup>;
