import type { ReactNode } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { whatsAppLink, whatsappAppUrl } from '#app/foundation/text/phones.ts';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type WhatsAppLinkProps = { phone: string; small?: boolean; className?: string; children: ReactNode };

/** Opens a chat on the agent's own WhatsApp, where the device has it. Nothing is sent by that. */
export function WhatsAppLink({ phone, small, className, children }: WhatsAppLinkProps) {
  const isNative = useIsNativeApp();
  const look = classNames(buttonLook('plain', small), 'text-green-800!', className);
  const address = whatsAppLink(phone);
  if (!address) {
    return (
      <span title="This number is too short for WhatsApp" className={classNames(look, 'cursor-not-allowed opacity-50')}>
        {children}
      </span>
    );
  }
  return isNative ? (
    <a href={address} target="_blank" rel="noreferrer" className={look}>
      {children}
    </a>
  ) : (
    <a href={whatsappAppUrl(phone)} className={look}>
      {children}
    </a>
  );
}
