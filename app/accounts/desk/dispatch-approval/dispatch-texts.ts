import { owedAtDoor } from '#app/business/parcels/cod.ts';
import { sidesText } from '#app/business/products/records.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';
import type { PendingDispatchLine, PendingDispatchOrder } from './records.ts';

const PAYMENT_TONES: Record<string, BadgeTone> = { COD: 'amber', CREDIT: 'purple' };

export function paymentTypeTone(paymentType: string): BadgeTone {
  return PAYMENT_TONES[paymentType] ?? 'emerald';
}

/** The money of a dispatch, a line for each figure. What wasn't given has no line, unlike what is 0. */
export function financialLines(order: PendingDispatchOrder): { label: string; text: string; isBalance?: true }[] {
  const { totalAmount, totalPaid, balanceDue, courierCharge, courierCreditApplied, netCourierCharge, codAmount } =
    order;
  const credit = readAmount(courierCreditApplied) ?? 0;
  const chargeLeft = netCourierCharge ?? courierCharge ?? null;
  const owed = owedAtDoor({ balanceDue, courierCharge: chargeLeft });
  return [
    { label: 'Order Total', text: formatMoney(totalAmount) },
    { label: 'Paid', text: formatMoney(totalPaid) },
    { label: 'Balance Due', text: formatMoney(balanceDue), isBalance: true },
    ...(isGiven(courierCharge)
      ? [
          ...(credit > 0 ? [{ label: 'Credit Adjusted', text: `-${formatMoney(credit)}` }] : []),
          { label: 'Courier Charges', text: formatMoney(chargeLeft) },
        ]
      : []),
    ...(isGiven(codAmount) ? [{ label: 'COD Amount', text: formatMoney(codAmount) }] : []),
    // The customer has paid since it was asked for, and the dispatch desk collects the rest.
    ...(owed !== null && owed < (codAmount ?? 0)
      ? [{ label: 'Still owed, with courier', text: formatMoney(owed) }]
      : []),
  ];
}

function isGiven(amount: number | null | undefined): boolean {
  return amount !== null && amount !== undefined;
}

/** What a line is made of, under the headings of its table. */
export function lineSpecs({ sizeInches, gsm, paper, sides, printingType, quantity }: PendingDispatchLine) {
  return {
    Size: sizeInches || '—',
    GSM: gsm || '—',
    Paper: paper || '—',
    Sides: sidesText(sides) || '—',
    Print: printingType || '—',
    Qty: quantity ?? '—',
  };
}
