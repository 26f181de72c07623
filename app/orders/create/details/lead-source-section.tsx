/*
 * Asks where an order came from and, for a campaign, also for month and year. `choice` builds all
 * three selects, reading and writing the same key of `leadSource`. A new source goes through
 * `withSource`, while month and year are set in a plain copy.
 */
import { LEAD_SOURCES } from '#app/business/orders/vocabularies.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { isCampaign, type LeadSource, MONTHS, withSource } from './lead-source.ts';

const SOURCES = [{ value: '', label: 'Select source...' }, ...LEAD_SOURCES];
/**
 * Counts from 1, so the first month has the value '1' and not '0'.
 */
const MONTH_OPTIONS = MONTHS.map((label, index) => ({ value: String(index + 1), label }));

type LeadSourceSectionProps = { leadSource: LeadSource; onChange: (leadSource: LeadSource) => void };

export function LeadSourceSection({ leadSource, onChange }: LeadSourceSectionProps) {
  // Only the source is required, fills both columns and carries a `data-entry`; month and year
  // share the row below.
  const choice = (label: string, key: keyof LeadSource, options: readonly SelectOption[]) => (
    <Field label={label} required={key === 'source'} className={key === 'source' ? 'col-span-2' : undefined}>
      {(box) => (
        <MobileSelect
          {...box}
          data-entry={key === 'source' ? 'leadSource' : undefined}
          className="field-box"
          placeholder={label}
          options={options}
          value={leadSource[key]}
          onChange={(value) =>
            onChange(key === 'source' ? withSource(leadSource, value) : { ...leadSource, [key]: value })
          }
        />
      )}
    </Field>
  );
  return (
    <FormSection title="Lead Source *">
      <div className="grid grid-cols-2 gap-3">
        {choice('Source', 'source', SOURCES)}
        {isCampaign(leadSource.source) && (
          <>
            {choice('Month', 'month', MONTH_OPTIONS)}
            {choice('Year', 'year', lastYears())}
          </>
        )}
      </div>
    </FormSection>
  );
}

/** This year and the four before it. */
function lastYears(): SelectOption[] {
  // Read at each render, so a page left open over New Year gets the new year at its next one. A
  // date that begins with 2025 gives 2025 down to 2021.
  const thisYear = Number(indiaToday().slice(0, 4));
  return [0, 1, 2, 3, 4].map((back) => ({ value: String(thisYear - back), label: String(thisYear - back) }));
}
