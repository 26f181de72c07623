/*
 * Shows the settings of a calendar as a form: which calendar, its heading, page size, margins,
 * number of leaves and ad sections, with buttons to save and delete. It keeps no state of its own.
 * What is typed goes up through `onChange` as a partial change and comes back in `form`, while
 * `config` and `problem` are derived from that form by the parent. Saving and deleting are left to
 * `saving`, whose error and notice appear below the buttons. The sizes shown as hints are worked
 * out from `config` at each render.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import { type CalendarForm, withMargin } from '../form.ts';
import { InchesField } from '../inches-field.tsx';
import { formatSize, layoutCalendarPage } from '../page-layout.ts';
import {
  adLayoutFor,
  CALENDAR_AD_LAYOUTS,
  CALENDAR_LEAF_CHOICES,
  type CalendarConfig,
  type CalendarRecord,
} from '../records.ts';
import type { Calendars } from '../use-calendars.ts';
import { SizeChoice } from './size-choice.tsx';
import type { useSaveCalendar } from './use-save-calendar.ts';

/**
 * The buttons work with text, so a leaf count becomes a string here. When one is chosen, the
 * number is found again by comparing strings, and the form keeps its present count if none
 * matches.
 */
const LEAVES = CALENDAR_LEAF_CHOICES.map((leaves) => ({ value: String(leaves), label: `${leaves} leaf` }));
const AD_LAYOUTS = CALENDAR_AD_LAYOUTS.map(({ key, label }) => ({ value: key, label }));

type CalendarFormSectionProps = {
  /**
   * Lengths are kept as typed text. Without a size name, and without a loaded list of sizes, the
   * save button stays disabled.
   */
  form: CalendarForm;
  config: CalendarConfig;
  /**
   * An empty text means that the sizes can be used. Otherwise it is shown in place of the dates
   * area, and the size hints disappear.
   */
  problem: string;
  lists: Calendars;
  /**
   * Null for a new calendar: the button then reads "Create calendar" and there is no delete
   * button.
   */
  edited: CalendarRecord | null;
  saving: ReturnType<typeof useSaveCalendar>;
  /**
   * If this is true without `saving.isWriting`, other work is going on and the save button is
   * disabled. During its own write that button shows as busy instead.
   */
  isBusy: boolean;
  /**
   * Gets null for "+ New calendar", because the empty value of that option matches no id.
   */
  onChoose: (calendar: CalendarRecord | null) => void;
  /**
   * Takes just the fields that change. Unticking "Customise each side" also sends
   * `withMargin(form.mTop)`, so it is the top margin that carries over to the single field.
   */
  onChange: (changed: Partial<CalendarForm>) => void;
};

export function CalendarFormSection(props: CalendarFormSectionProps) {
  const { form, config, problem, lists, edited, saving, isBusy, onChoose, onChange } = props;
  const calendars = lists.calendars.data ?? [];
  // These two decide whether the header and side fields appear. Changing the layout sends
  // `adLayout` alone, so what was typed in a field that is now hidden stays in the form.
  const { header, side } = adLayoutFor(form.adLayout);
  // Computed even while there is a problem, but its numbers are then not shown.
  const { content, dates } = layoutCalendarPage(config);
  // A leaf has two pages, so 12 months fall on 2 × leaves pages, or 6 / leaves months on each.
  // With 3 leaves that is 6 pages of 2 months.
  const months = 6 / form.leaves;
  // Ties an input to one field of the form. The computed key sends that field alone, so typing a
  // top margin leaves the other three as they are.
  const bind = (field: 'mTop' | 'mRight' | 'mBottom' | 'mLeft' | 'headerH' | 'topH' | 'bottomH' | 'sideW') => ({
    value: form[field],
    onChange: (typed: string) => onChange({ [field]: typed }),
  });
  const widthHint = problem ? undefined : `Width ${shortNumber(content.w)} in`;

  return (
    <FormSection title="Calendar">
      <Field label="Calendar">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            disabled={saving.isWriting}
            value={edited?.id ?? ''}
            options={[
              { value: '', label: '+ New calendar' },
              ...calendars.map(({ id, name }) => ({ value: id, label: name })),
              // Just made, and not in the list yet.
              ...(edited && !calendars.some(({ id }) => id === edited.id)
                ? [{ value: edited.id, label: edited.name }]
                : []),
            ]}
            onChange={(chosen) => onChoose(calendars.find(({ id }) => id === chosen) ?? null)}
          />
        )}
      </Field>
      <TextField
        label="Heading / Calendar name"
        maxLength={120}
        placeholder="e.g. Marathi Calendar 2027"
        value={form.name}
        onChange={(name) => onChange({ name })}
      />
      <SizeChoice form={form} sizes={lists.sizes} onChange={onChange} />
      {form.perSide ? (
        <div className="grid grid-cols-4 gap-2">
          <InchesField label="Top" {...bind('mTop')} />
          <InchesField label="Right" {...bind('mRight')} />
          <InchesField label="Bottom" {...bind('mBottom')} />
          <InchesField label="Left" {...bind('mLeft')} />
        </div>
      ) : (
        <InchesField
          label="Margin, all sides (in)"
          hint="Default 0.25 in"
          value={form.margin}
          onChange={(margin) => onChange(withMargin(margin))}
        />
      )}
      <label className="flex items-center gap-2 phone:min-h-11">
        <input
          type="checkbox"
          checked={form.perSide}
          onChange={({ target }) =>
            onChange({ perSide: target.checked, ...(!target.checked && withMargin(form.mTop)) })
          }
        />
        Customise each side
      </label>
      <div>
        <ChoiceButtons
          label="Pages"
          choices={LEAVES}
          value={String(form.leaves)}
          onChange={(chosen) =>
            onChange({ leaves: CALENDAR_LEAF_CHOICES.find((leaves) => String(leaves) === chosen) ?? form.leaves })
          }
          className="grid-cols-3"
        />
        <p className="mt-1 text-slate-500 text-xs">
          {2 * form.leaves} pages (both sides), {months} {months === 1 ? 'month' : 'months'} a page
        </p>
      </div>
      <Field label="Ads section layout">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={adLayoutFor(form.adLayout).key}
            options={AD_LAYOUTS}
            onChange={(adLayout) => onChange({ adLayout })}
          />
        )}
      </Field>
      <div className="grid grid-cols-2 gap-3">
        {header && <InchesField label="Header height (in)" hint={widthHint} {...bind('headerH')} />}
        <InchesField label="Top ad height (in)" hint={widthHint} {...bind('topH')} />
        <InchesField label="Bottom ad height (in)" hint={widthHint} {...bind('bottomH')} />
        {side && (
          <InchesField
            label="Side ad width (in)"
            hint={problem ? undefined : `Height ${shortNumber(dates.h)} in`}
            {...bind('sideW')}
          />
        )}
      </div>
      <p className={problem ? 'text-red-700' : 'text-slate-600'}>{problem || `Dates area: ${formatSize(dates)}`}</p>
      <div className="flex gap-2">
        <Button
          tone="primary"
          disabled={(isBusy && !saving.isWriting) || (!form.sizeName && !lists.sizes.data)}
          busy={saving.isWriting}
          onClick={saving.save}
          className="flex-1"
        >
          {edited ? 'Save calendar' : 'Create calendar'}
        </Button>
        {edited && (
          <Button boxes="unused" tone="danger" disabled={isBusy} onClick={saving.remove}>
            Delete
          </Button>
        )}
      </div>
      {saving.error && (
        <p role="alert" className="text-red-700">
          {saving.error}
        </p>
      )}
      <p role="status" className="text-emerald-800 empty:hidden">
        {saving.notice}
      </p>
    </FormSection>
  );
}
