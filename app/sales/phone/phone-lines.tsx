import { useEffect, useState } from 'react';
import { WhatsAppCreditsNotice } from '#app/business/calls/whatsapp-credits-notice.tsx';
import type { PhoneCalls } from './calls/use-phone-calls.ts';
import { PermissionLines } from './permission-lines.tsx';
import { ReplyPopupToggle } from './replies/reply-popup-toggle.tsx';
import type { ReplyPopup } from './replies/use-reply-popup.ts';

type PhoneLinesProps = {
  popup: ReplyPopup;
  calls: PhoneCalls;
  /** Phone and service have told all that these lines say. */
  onComplete: () => void;
};

/** What the app's user must know, decide or allow, over the calls. */
export function PhoneLines({ popup, calls, onComplete }: PhoneLinesProps) {
  const [areCreditsKnown, setCreditsKnown] = useState(false);
  const isComplete = areCreditsKnown && !popup.isLoading && calls.permissions !== null;
  useEffect(() => {
    if (isComplete) onComplete();
  }, [isComplete, onComplete]);
  return (
    <>
      <WhatsAppCreditsNotice onAnswer={() => setCreditsKnown(true)} />
      {popup.state && <ReplyPopupToggle state={popup.state} busy={popup.isBusy} onChange={popup.setEnabled} />}
      <PermissionLines calls={calls} />
    </>
  );
}
