import { Send } from 'lucide-react';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { appInviteMessage, whatsAppInviteLink } from './app-invitation.ts';
import { BUTTON_LINK } from './onboarding-box.tsx';
import { useCompanyCode } from './use-company-code.ts';

type AppInviteButtonProps = { name?: string | null; phone?: string | null; email?: string | null };

/** Sends a staff member the invitation by WhatsApp; without a whole phone number it is copied, to be sent by hand. */
export function AppInviteButton({ name, phone, email }: AppInviteButtonProps) {
  const code = useCompanyCode();
  const text = appInviteMessage({ name, code, email });
  const link = whatsAppInviteLink(phone, text);
  if (!link) {
    return (
      <CopyButton small text={text} title="There is no phone number to send the app to">
        Copy invite
      </CopyButton>
    );
  }
  return (
    <a
      href={link}
      target="_blank"
      rel="noreferrer"
      title={`Send the app to ${name || 'this person'} on WhatsApp`}
      className={BUTTON_LINK}
    >
      <Send className="size-3.5" aria-hidden />
      Send app
    </a>
  );
}
