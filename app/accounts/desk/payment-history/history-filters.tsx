/*
 * Draws the two choices that narrow the payment history, by vendor and by expense category. It
 * keeps no state: each choice is reported as a whole new filter, and the owner of the filter
 * passes it back in.
 */
import type { Payees } from '#app/accounts/desk/payment-verification/use-payees.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { ALL_PAYMENTS, type HistoryFilter } from './use-payment-history.ts';

/**
 * `onChange` expects both ids, never just the changed one.
 */
type HistoryFiltersProps = { filter: HistoryFilter; payees: Payees; onChange: (filter: HistoryFilter) => void };

export function HistoryFilters({ filter, payees, onChange }: HistoryFiltersProps) {
  // The count is the number of ids that aren't empty: a vendor without a category gives 1, both
  // give 2. "Clear" shows up from 1 on and resets both ids together. Each select spreads the old
  // filter first, so picking a vendor keeps the category.
  return (
    <FilterBar
      count={[filter.vendorId, filter.expenseCategoryId].filter(Boolean).length}
      end={
        (filter.vendorId || filter.expenseCategoryId) && <Button onClick={() => onChange(ALL_PAYMENTS)}>Clear</Button>
      }
    >
      <PayeeSelect
        label="Vendor"
        all="All Vendors"
        payees={payees.vendors}
        value={filter.vendorId}
        onChange={(vendorId) => onChange({ ...filter, vendorId })}
      />
      <PayeeSelect
        label="Expense category"
        all="All Expense Categories"
        payees={payees.categories}
        value={filter.expenseCategoryId}
        onChange={(expenseCategoryId) => onChange({ ...filter, expenseCategoryId })}
      />
    </FilterBar>
  );
}

type PayeeSelectProps = {
  label: string;
  /** The first choice, which narrows nothing. */
  all: string;
  /**
   * No entry may have an empty id, because that value is taken by the first choice.
   */
  payees: readonly { id: string; name: string }[];
  /**
   * An empty string selects the first choice.
   */
  value: string;
  onChange: (id: string) => void;
};

function PayeeSelect({ label, all, payees, value, onChange }: PayeeSelectProps) {
  // The first choice is put in front of the payees here, so it can be picked even while their list
  // is empty.
  return (
    <div className="w-60 phone:w-auto">
      <MobileSelect
        className="field-box"
        ariaLabel={label}
        placeholder={all}
        value={value}
        onChange={onChange}
        options={[{ value: '', label: all }, ...payees.map(({ id, name }) => ({ value: id, label: name }))]}
      />
    </div>
  );
}
