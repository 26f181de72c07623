import { SITE_WHATSAPP_NUMBER } from '#app/foundation/settings.ts';
import { whatsAppLink } from '#app/foundation/text/phones.ts';

/** Under this name the product is offered to other printing businesses. */
export const BRAND_NAME = 'Quenvale Suite';

const DEMO_REQUEST = `Hi! I'd like to book a demo of ${BRAND_NAME} for my printing business.`;

/** Opens a chat with us in which the text stands ready. Until the site has a number, ten X stand in its place. */
export function whatsappLink(text = DEMO_REQUEST): string {
  return whatsAppLink(SITE_WHATSAPP_NUMBER, text) ?? `https://wa.me/91XXXXXXXXXX?text=${encodeURIComponent(text)}`;
}

/** What makes a link open such a chat, in a window of its own: `<a {...chat()}>Book a demo</a>`. */
export function chat(text?: string) {
  return { href: whatsappLink(text), target: '_blank', rel: 'noopener noreferrer' } as const;
}
