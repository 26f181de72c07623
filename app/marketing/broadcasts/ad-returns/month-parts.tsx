import { formatMoneySignFirst } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { NumberInput } from '#app/foundation/ui/number-input.tsx';
import type { AdSpend, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import type { AdReturns } from './use-ad-returns.ts';

/** What the table and the cards of the app both show of a month. */

export type MonthsProps = {
  months: readonly RoiMonth[];
  adReturns: AdReturns;
  onShowContacts: (month: RoiMonth) => void;
};

export type MonthProps = Omit<MonthsProps, 'months'> & { month: RoiMonth };

export function rupees(amount: number | null | undefined): string {
  return formatMoneySignFirst(amount, 'up-to-three');
}

export function ConversionBadge({ month }: { month: RoiMonth }) {
  const { convertedCustomers, contactsCreated, conversionRatioPct } = month;
  return (
    <Badge tone="blue">
      {convertedCustomers}/{contactsCreated ?? 0} · {conversionRatioPct}%
    </Badge>
  );
}

type SpendBoxProps = Pick<MonthProps, 'month' | 'adReturns'> & { name: keyof AdSpend; label: string };

export function SpendBox({ month, adReturns, name, label }: SpendBoxProps) {
  const { texts, canSave } = adReturns.spendOf(month);
  return (
    <NumberInput
      aria-label={`${label}, ${month.label}`}
      className="field-box px-2"
      value={texts[name]}
      onChange={(_, text) => adReturns.typeSpend(month, { [name]: text })}
      onKeyDown={({ key }) => key === 'Enter' && canSave && adReturns.saveSpend(month)}
    />
  );
}

export function SaveSpend({ month, adReturns }: Pick<MonthProps, 'month' | 'adReturns'>) {
  const { isSaving, canSave } = adReturns.spendOf(month);
  return (
    <Button
      small
      tone="primary"
      disabled={!canSave}
      busy={isSaving}
      busyText="Saving..."
      className="min-w-20 px-1.5"
      onClick={() => adReturns.saveSpend(month)}
    >
      Save
    </Button>
  );
}
