/*
 * Builds the invitation for one person and offers it as a chat link where the phone number allows,
 * or as text to copy. Both ways carry the same text, which is built again when the company code
 * arrives after the first render.
 */
import { Send } from 'lucide-react';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { appInviteMessage, whatsAppInviteLink } from './app-invitation.ts';
import { useCompanyCode } from './use-company-code.ts';

type AppInviteButtonProps = { name?: string | null; phone?: string | null; email?: string | null };

/** Sends a staff member the invitation by WhatsApp; without a whole phone number it is copied, to be sent by hand. */
export function AppInviteButton({ name, phone, email }: AppInviteButtonProps) {
  const code = useCompanyCode();
  // Reads window.location during the render, so this button can't be part of a view that is
  // rendered without a window.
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
      className={buttonLook('plain', true)}
    >
      <Send size={14} aria-hidden />
      Send app
    </a>
  );
}
