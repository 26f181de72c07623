/*
 * Lays out three text cards from one shop order: the customer, the shipping address and the
 * billing address. Each card gets a list of strings, in which an empty one means that the shop
 * gave nothing.
 */
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import type { ShopAddress, ShopifyInboxOrder } from './records.ts';

/** Who ordered, where it goes, and who pays. */
export function CustomerCards({ order }: { order: ShopifyInboxOrder }) {
  const { name, company, phone, email, gstin } = order.customer;
  return (
    <div className="grid gap-3 md:grid-cols-3">
      <Lines
        title="Customer"
        lines={[name, company, phone || 'no phone', email || 'no email', `GSTIN: ${gstin || '—'}`]}
      />
      <Lines title="Shipping address" lines={addressLines(order.shippingAddress)} />
      <Lines title="Billing address" lines={addressLines(order.billingAddress)} />
    </div>
  );
}

/**
 * Empty texts are dropped before joining, so a missing company leaves no blank line. The line
 * feeds show as breaks only because of whitespace-pre-line.
 */
function Lines({ title, lines }: { title: string; lines: string[] }) {
  return (
    <FormSection title={title}>
      <p className="whitespace-pre-line break-words text-slate-700">{lines.filter(Boolean).join('\n')}</p>
    </FormSection>
  );
}

function addressLines(address: ShopAddress | null): string[] {
  if (!address) return ['Not given'];
  const { name, company, address1, address2, city, province, zip, phone } = address;
  // Skips empty parts, so 'Pune', '' and '411001' give 'Pune, 411001'. With nothing but empty
  // parts it gives '', which Lines then drops.
  const join = (...parts: string[]) => parts.filter(Boolean).join(', ');
  return [name, company, join(address1, address2), join(city, province, zip), phone];
}
