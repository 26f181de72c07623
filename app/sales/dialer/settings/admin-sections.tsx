import { DialerSettingsSection } from './dialer-settings.tsx';
import { ReplyPopupSection } from './reply-popups.tsx';

/** What an admin decides for all sellers. */
export function AdminSections() {
  return (
    <>
      <DialerSettingsSection />
      <ReplyPopupSection />
    </>
  );
}
