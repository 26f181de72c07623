import { WhatsAppCreditsNotice } from '#app/business/calls/whatsapp-credits-notice.tsx';
import type { PhoneCalls } from './calls/use-phone-calls.ts';
import { PermissionLines } from './permission-lines.tsx';
import { ReplyPopupToggle } from './replies/reply-popup-toggle.tsx';
import type { ReplyPopup } from './replies/use-reply-popup.ts';

/** What the app's user must know, decide or allow, over the calls. */
export function PhoneLines({ popup, calls }: { popup: ReplyPopup; calls: PhoneCalls }) {
  return (
    <>
      <WhatsAppCreditsNotice />
      {popup.state && <ReplyPopupToggle state={popup.state} busy={popup.isBusy} onChange={popup.setEnabled} />}
      <PermissionLines calls={calls} />
    </>
  );
}
