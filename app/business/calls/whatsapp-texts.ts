import { readText } from '#app/foundation/service/read-fields.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { formatNumber } from '#app/foundation/text/money.ts';

/** The texts that an agent sends a customer after a call; `whatsappAppUrl` opens WhatsApp with one of them. */

type QuotedProduct = { name: string; quantity: number | null; rate: number | null };

/** What was offered on the phone, once more in writing. */
export function productsWhatsAppMessage(
  products: readonly QuotedProduct[],
  { name, agent, agentPhone }: { name: string; agent: string; agentPhone: string },
): string {
  return [
    `Dear ${customerName(name)},`,
    '',
    'Thank you for your time on the call. As discussed:',
    ...products.map((product) => {
      const quantity = product.quantity ? ` — ${formatNumber(product.quantity)} pcs` : '';
      const rate = readText(product.rate);
      return `• ${product.name}${quantity}${rate && ` @ ₹${rate}/pc`}`;
    }),
    '',
    "Please let me know if you'd like to go ahead or need any changes.",
    '',
    `— ${[agent, DEFAULT_BRAND_NAME, ...(agentPhone ? [agentPhone] : [])].join(', ')}`,
  ].join('\n');
}

/** A rate list as it goes to one customer. */
export function fillRateListMessage(
  template: string,
  { name, business, agent, agentPhone }: { name: string; business: string; agent: string; agentPhone: string },
): string {
  // As functions: in a text, "$&" would stand for the placeholder.
  return template
    .replaceAll('{name}', () => customerName(name))
    .replaceAll('{business}', () => business.trim())
    .replaceAll('{agent}', () => agent)
    .replaceAll('{agentPhone}', () => agentPhone);
}

function customerName(name: string): string {
  return name.trim() || 'Sir/Madam';
}
