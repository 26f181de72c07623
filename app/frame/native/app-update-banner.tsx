import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { RELEASED } from './app-update-messages.ts';
import { closeBanner, update, useAppUpdate } from './use-app-update.ts';

const MESSAGE_COLOURS = { info: 'text-sky-800', ok: 'text-emerald-800', error: 'text-red-700' } as const;

/** Offers the newest app to an older one, and answers when the user looks for updates. */
export function AppUpdateBanner() {
  const { found, isShown, isUpdating, message } = useAppUpdate();
  if (!isShown) return null;
  if (found?.status === 'latest') {
    return (
      <ClosableNotice tone="success" className="mx-4 mt-4" onClose={closeBanner}>
        <span className="font-semibold">{message?.text}</span>
      </ClosableNotice>
    );
  }
  return (
    <ClosableNotice
      tone="news"
      className="mx-4 mt-4"
      actions={
        <Button tone="own" className="bg-sky-700 text-white hover:bg-sky-800" busy={isUpdating} onClick={update}>
          {isUpdating ? 'Updating…' : 'Update'}
        </Button>
      }
      onClose={closeBanner}
    >
      <strong>A new version of the {MOBILE_APP_NAME} app is available</strong>
      {RELEASED}.{message && <p className={MESSAGE_COLOURS[message.tone]}>{message.text}</p>}
    </ClosableNotice>
  );
}
