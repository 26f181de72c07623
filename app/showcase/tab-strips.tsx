/*
 * Shows the tab strip in four settings: narrowing one list, with counts in the corner, with a
 * panel for each tab, and beside a title. Each strip is controlled: it gets the active id and
 * reports a new one through onChange. The four ids are kept apart, so choosing in one strip leaves
 * the others alone.
 */
import { useState } from 'react';
import { Field } from '#app/foundation/ui/field.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { type Tab, Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { Section } from './section.tsx';

const ORDERS = [
  { no: 'QV-1042', status: 'ready' },
  { no: 'QV-1041', status: 'printing' },
  { no: 'QV-1040', status: 'ready' },
];

/**
 * The counts are written by hand and have to follow ORDERS: 3 rows in all, 2 of them "ready". The
 * "printing" order has no tab of its own and appears only under "all".
 */
const STATUSES: Tab<string>[] = [
  { id: 'all', label: 'All orders', count: 3 },
  { id: 'pending', label: 'Pending approval', count: 0 },
  { id: 'ready', label: 'Ready for dispatch', count: 2 },
  { id: 'returned', label: 'Returned', count: 'coming' },
];

/**
 * A wide count, a narrow one and none at all, to compare how much room the tabs take.
 */
const BOOKS: Tab<string>[] = [
  { id: 'invoices', label: 'Invoices', count: 1204 },
  { id: 'bills', label: 'Bills', count: 7 },
  { id: 'notes', label: 'Notes' },
];

const PANELS: Tab<string>[] = [
  { id: 'customer', label: 'Customer' },
  { id: 'note', label: 'Note' },
];

export function TabStrips() {
  const [status, setStatus] = useState('all');
  const [book, setBook] = useState('invoices');
  // The inputs in these panels are uncontrolled, so the typed text lives in them alone. That is
  // why a KeptTab is rendered for both panels and only isOpen changes; rendering just the chosen
  // one would lose the text.
  const [panel, setPanel] = useState('customer');
  const [view, setView] = useState('customer');
  // "ready" leaves QV-1042 and QV-1040. "pending" leaves nothing, and the empty join then falls
  // through to "No orders".
  const found = ORDERS.filter((order) => status === 'all' || order.status === status);
  return (
    <>
      <Section title="Tabs that narrow one list">
        <Tabs label="Orders" tabs={STATUSES} active={status} onChange={setStatus}>
          <p>{found.map(({ no }) => no).join(', ') || 'No orders'}</p>
        </Tabs>
      </Section>
      <Section title="Tabs whose counts take no room">
        <Tabs cornerCounts label="Books" tabs={BOOKS} active={book} onChange={setBook}>
          <p>None moves another when its count comes.</p>
        </Tabs>
      </Section>
      <Section title="Tabs with a panel each, which keeps what is typed">
        <Tabs small label="Order" tabs={PANELS} active={panel} onChange={setPanel}>
          {PANELS.map(({ id, label }) => (
            <KeptTab key={id} isOpen={id === panel}>
              <Field label={label}>{(box) => <input {...box} className="field-box" />}</Field>
            </KeptTab>
          ))}
        </Tabs>
      </Section>
      <Section title="Tabs beside the page's title">
        <Tabs title="Order" label="Order, in a bar" tabs={PANELS} active={view} onChange={setView}>
          <p>The bar stays in sight while this scrolls.</p>
        </Tabs>
      </Section>
    </>
  );
}
