import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { AppInviteButton } from '#app/frame/get-app/app-invite-button.tsx';
import { mobileApp } from '#app/frame/get-app/mobile-app.ts';

export type Added = { name: string; phone: string; email: string };

export function AddedNotice({ added, onLater }: { added: Added; onLater: () => void }) {
  return (
    <Notice
      tone="success"
      actions={
        <>
          <AppInviteButton {...added} />
          <Button small onClick={onLater}>
            Later
          </Button>
        </>
      }
    >
      <b>{added.name}</b> was added. Send them the {mobileApp.name} app so they can make calls from their phone.
    </Notice>
  );
}
