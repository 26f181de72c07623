/*
 * Shows who checked and who verified a debit, each as an icon with a name, or as a dash when the
 * name is empty. Both go through one `Signature` and differ in field and icon.
 */
import { Check, type LucideIcon, ShieldCheck } from 'lucide-react';
import type { Debit } from '#app/accounts/desk/payment-verification/records.ts';

export function CheckedBy({ debit }: { debit: Debit }) {
  return <Signature name={debit.checkedBy} mark={Check} />;
}

export function VerifiedBy({ debit }: { debit: Debit }) {
  return <Signature name={debit.verifiedBy} mark={ShieldCheck} />;
}

function Signature({ name, mark: Mark }: { name: string; mark: LucideIcon }) {
  // An element, for else two dashes side by side become one text.
  if (!name) return <span>—</span>;
  // The icon prop is renamed to `Mark` because JSX takes a lower-case tag for an HTML element.
  return (
    <span className="inline-flex items-center gap-1 text-green-700">
      <Mark className="size-4 shrink-0" aria-hidden />
      {name}
    </span>
  );
}
