import type { MouseEvent, ReactNode } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { whatsAppLink, whatsappAppUrl } from '#app/foundation/text/phones.ts';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { openProgram } from '#app/foundation/ui/page/open-program.ts';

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
  if (isNative) {
    return (
      <a href={address} target="_blank" rel="noreferrer" className={look}>
        {children}
      </a>
    );
  }
  const appAddress = whatsappAppUrl(phone);
  // Or else the browser would ask about a note that is still being typed, as if the page were left.
  const openApp = (event: MouseEvent) => {
    event.preventDefault();
    openProgram(appAddress);
  };
  return (
    <a href={appAddress} onClick={openApp} className={look}>
      {children}
    </a>
  );
}
