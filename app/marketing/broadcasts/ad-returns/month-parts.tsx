/*
 * Holds the parts of a month that the table and the cards share. A spend box and the save button
 * do not know each other: typing goes to `adReturns`, which keeps the texts by month, and
 * submitting asks it to save that month. A form id made from the month's key ties the two together
 * on the page.
 */
import { formatMoneySignFirst } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import type { AdSpend, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import type { AdReturns } from './use-ad-returns.ts';

/** What the table and the cards of the app both show of a month. */

export type MonthsProps = {
  months: readonly RoiMonth[];
  adReturns: AdReturns;
  onShowContacts: (month: RoiMonth) => void;
};

/**
 * Derived from the list's props, so a prop added there reaches each month too.
 */
export type MonthProps = Omit<MonthsProps, 'months'> & { month: RoiMonth };

export function rupees(amount: number | null | undefined): string {
  return formatMoneySignFirst(amount, 'up-to-three');
}

export function ConversionBadge({ month }: { month: RoiMonth }) {
  // The percentage comes with the month and is not worked out from the two counts beside it.
  const { convertedCustomers, contactsCreated, conversionRatioPct } = month;
  return (
    <Badge tone="blue">
      {convertedCustomers}/{contactsCreated ?? 0} · {conversionRatioPct}%
    </Badge>
  );
}

/**
 * `name` picks both the text shown and the property changed, so it must be a key of `AdSpend`.
 */
type SpendBoxProps = Pick<MonthProps, 'month' | 'adReturns'> & { name: keyof AdSpend; label: string };

export function SpendBox({ month, adReturns, name, label }: SpendBoxProps) {
  const { texts } = adReturns.spendOf(month);
  // The text is passed on instead of the number, so an emptied box stays empty. Only this box's
  // property is sent, such as { metaAdSpend: '500' }.
  return (
    <NumberInput
      form={formIdOf(month)}
      aria-label={`${label}, ${month.label}`}
      className="field-box px-2"
      value={texts[name]}
      onChange={(_, text) => adReturns.typeSpend(month, { [name]: text })}
    />
  );
}

export function SaveSpend({ month, adReturns }: Pick<MonthProps, 'month' | 'adReturns'>) {
  // While the button is disabled, Enter in a box does not submit the form either.
  return (
    <Form id={formIdOf(month)} onSubmit={() => adReturns.saveSpend(month)} className="grid">
      <Button
        type="submit"
        small
        tone="primary"
        disabled={!adReturns.spendOf(month).canSave}
        busyText="Saving..."
        className="min-w-20 px-1.5"
      >
        Save
      </Button>
    </Form>
  );
}

/** The boxes belong to the form though they stand outside it: what one of them refuses is never saved as nothing spent. */
function formIdOf({ monthKey }: RoiMonth): string {
  // Has to be unique on the page: "2026-03" gives "ad-spend-2026-03". The boxes and the form both
  // take it from here, as a mismatch would part them.
  return `ad-spend-${monthKey}`;
}
