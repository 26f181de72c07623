/*
 * Shows the parts that frame a page: its head with buttons, a bar of filters, a place for a piece
 * that loads late, and a foot with a sum. The search text and the two choices live in this
 * component, and the widgets report changes back through their onChange. Of these, only the
 * choices go further, into the filter bar's count. The number of customers and the sum are fixed
 * texts.
 */
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormBar } from '#app/foundation/ui/forms/form-bar.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { PageHeader } from '#app/foundation/ui/page-header.tsx';
import { Section } from './section.tsx';

/**
 * A falsy value takes the label for all, and another labels itself: "Pune" becomes value "Pune"
 * with label "Pune". The filter bar's count uses the same test, so the entry for all isn't counted
 * as a filter.
 */
const CITIES = ['', 'Mumbai', 'Pune'].map((value) => ({ value, label: value || 'All cities' }));
const AGENTS = ['', 'Ritu', 'Neha'].map((value) => ({ value, label: value || 'All agents' }));

/** What a page is laid out with, from its head to its foot. */
export function Places() {
  const [search, setSearch] = useState('');
  const [city, setCity] = useState('');
  // Starts on an agent so that a filter is in use from the outset: filter(Boolean) leaves 1 entry
  // while no city is chosen, and 2 once one is.
  const [agent, setAgent] = useState('Ritu');
  // False at first, so the notice is there. The button turns it to true, which takes the notice
  // out while LatePlace stays mounted around the gap, and then back again.
  const [isComing, setIsComing] = useState(false);
  return (
    <Section title="A page's head, filters, late pieces and foot">
      <PageHeader
        title="Customers"
        text="Phones keep the further buttons behind one."
        mainAction={<Button tone="primary">Add Customer</Button>}
      >
        <Button>Export</Button>
        <Button>Refresh</Button>
      </PageHeader>
      <FilterBar
        search={
          <SearchBox label="Search customers" placeholder="Search name, phone…" value={search} onChange={setSearch} />
        }
        count={[city, agent].filter(Boolean).length}
        end={<span className="self-center text-slate-600">24 customers</span>}
      >
        <MobileSelect
          ariaLabel="City"
          className="field-box desk:w-44"
          options={CITIES}
          value={city}
          onChange={setCity}
        />
        <MobileSelect
          ariaLabel="Agent"
          className="field-box desk:w-44"
          options={AGENTS}
          value={agent}
          onChange={setAgent}
        />
      </FilterBar>
      <LatePlace name="showcase" isComing={isComing}>
        {!isComing && <Notice tone="info">It came late, and nothing below it moved.</Notice>}
      </LatePlace>
      <Button className="self-start" onClick={() => setIsComing(!isComing)}>
        {isComing ? 'Let it come' : 'Let it load again'}
      </Button>
      <FormBar>
        <strong className="mr-auto text-lg tabular-nums">₹1,25,000.00</strong>
        <Button>Cancel</Button>
        <Button tone="primary">Create Order</Button>
      </FormBar>
    </Section>
  );
}
