import type { DirectoryCustomer, OrderCustomer } from '#app/business/customers/customers.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';

/**
 * The service files an order under the customer who has its phone. When that one has another name than was typed, this
 * is the question to ask before; null when there is nothing to ask.
 */
export function samePhoneQuestion(
  { customerId, name, phone }: OrderCustomer,
  customers: readonly DirectoryCustomer[],
): string | null {
  const owner = customers.find(
    (customer) =>
      (customerId && customer.id === customerId) || lastTenDigits(readText(customer.phone)) === lastTenDigits(phone),
  );
  const existing = readText(owner?.businessName).trim();
  const typed = name.trim();
  if (!existing || existing.toUpperCase() === typed.toUpperCase()) return null;
  return [
    `This phone number belongs to existing customer "${existing}".`,
    `The order will be saved under "${existing}" — the name typed here ("${typed}") will not be used.`,
    'To rename this customer, use Billing → Parties.',
    `Save the order under "${existing}"?`,
  ].join('\n\n');
}
