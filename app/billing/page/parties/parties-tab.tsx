/*
 * Switches between the customers who owe money and those the business owes, with the chosen side
 * and the search text held here. The debtors are drawn directly, while the creditors come from a
 * function passed in by the page, which adds what that view needs.
 */
import type { ReactNode } from 'react';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { DebtorsView } from './debtors-view.tsx';

/**
 * The literal values also make the type of the chosen side. A further entry would get its button
 * and caption from here, but needs its own KeptTab below.
 */
const SIDES = [
  {
    value: 'debtors',
    label: 'Sundry Debtors',
    caption: 'Customers who owe us money · Receivable (Current Asset)',
  },
  {
    value: 'creditors',
    label: 'Sundry Creditors',
    caption: 'Vendors, suppliers & employees we owe money to · Payable (Current Liability)',
  },
] as const;

/** What is typed into the search of either side holds for both. */
export type PartySearch = { search: string; onSearch: (text: string) => void };

/**
 * A plain function called while PartiesTab renders, not a component: it should return an element
 * and call no hooks itself.
 */
type PartiesTabProps = {
  /** Draws the side of those whom the business owes. */
  creditors: (search: PartySearch) => ReactNode;
};

/** Who owes the business money, and whom it owes. */
export function PartiesTab({ creditors }: PartiesTabProps) {
  const [side, setSide] = useListView<(typeof SIDES)[number]['value']>('side', 'debtors');
  const [search, onSearch] = useListView('parties', '');
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <ChoiceButtons
          label="Parties"
          hidesLabel
          choices={SIDES}
          value={side}
          onChange={setSide}
          className="grid-cols-2"
        />
        <p className="text-slate-600 text-sm">{SIDES.find(({ value }) => value === side)?.caption}</p>
      </div>
      <KeptTab isOpen={side === 'debtors'}>
        <DebtorsView search={search} onSearch={onSearch} />
      </KeptTab>
      <KeptTab isOpen={side === 'creditors'}>{creditors({ search, onSearch })}</KeptTab>
    </div>
  );
}
