/*
 * Lets a person say what one statement line was for, and sends that as a reconcile request. The
 * draft is a single `Mapping` value, which the headings, choices, buttons and note replace by a
 * changed copy. On saving, the line is read again and the draft is laid over what is stored by
 * then. If that would replace a match made in the meantime, a question comes first, and only then
 * is the request sent.
 */
import { Check, ChevronDown, type LucideIcon, Settings, Tag } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { OPENS_LOGIN, tellRefusal } from '#app/billing/bank-statement/bank-fetch.ts';
import { movementText } from '#app/billing/bank-statement/line-texts.ts';
import { type Named, STATE_LOOKS, type StatementLine } from '#app/billing/bank-statement/records.ts';
import type { Rules } from '#app/billing/bank-statement/rules/use-rules.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { layMapping, mappingOf, reconcileRequest, setAside, toggleSection } from './mapping.ts';
import { readLine } from './read-line.ts';

type MapTransactionDialogProps = {
  line: StatementLine;
  rules: Rules;
  onClose: () => void;
  /** The lines are to be read anew, whatever came of the mapping. */
  onSent: () => void;
};

const NOT_SAVED = 'Could not save the mapping.';

/** Says what a line was for. */
export function MapTransactionDialog({ line, rules, onClose, onSent }: MapTransactionDialogProps) {
  // Has no setter, so it stays the mapping the line had when the dialog was mounted, even if a
  // newer `line` is handed in. `layMapping` needs this fixed point to tell the person's changes
  // from those made elsewhere.
  const [opened] = useState(() => mappingOf(line));
  const [mapping, setMapping] = useState(opened);
  // Judged by `opened` and not by `mapping`, so that pressing a heading later doesn't move the
  // mark of the first field.
  const hasSection = opened.state === 'MATCHED_VENDOR' || opened.state === 'MATCHED_EXPENSE';
  // What is chosen from them would be missing in the books.
  const lacksChoices =
    (mapping.state === 'MATCHED_VENDOR' && !mapping.vendorId && !rules.vendors.data) ||
    (mapping.state === 'MATCHED_EXPENSE' && !mapping.categoryId && !rules.categories.data);
  const save = async () => {
    // Someone may have mapped the line while the dialog was open. After a failed reading nothing
    // is sent, and the draft stays as it is.
    const latest = await readLine(line, NOT_SAVED);
    if (!latest) return;
    const own = layMapping(mapping, opened, mappingOf(latest));
    // Declining ends here, before anything is sent, with the draft kept.
    if (own.replaces && !(await askQuestion(replaceQuestion(latest)))) return;
    const answer = await sendChoice(`/bank-statement/transactions/${encodeURIComponent(line.id)}/reconcile`, {
      json: reconcileRequest(own.mapping),
      ...OPENS_LOGIN,
      // Tells whether the line now stores what was sent. Comparing JSON text depends on the order
      // of keys: both sides stem from `mappingOf`, and a spread that overrides a key leaves it in
      // its place, so equal mappings give equal text.
      wasDone: async () => {
        const stored = await readLine(line, NOT_SAVED);
        return stored !== null && JSON.stringify(mappingOf(stored)) === JSON.stringify(own.mapping);
      },
    });
    // A refusal doesn't close the dialog, so that saving can be tried again with the same draft.
    if (answer.ok) onClose();
    else await tellRefusal(answer, NOT_SAVED, `Mapping of ${movementText(line)}`);
    // Reached after success and refusal alike, but not after the two early returns, where nothing
    // was sent.
    onSent();
  };
  // A mapping has one state, so at most one of the two sections is open, and opening one closes
  // the other. A state that belongs to neither, such as MATCHED_PAYMENT, leaves both closed.
  return (
    <Dialog
      title="Map Transaction"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={lacksChoices}>
            <Check className="size-4" aria-hidden />
            Save Mapping
          </Button>
        </>
      }
    >
      <MappedLine line={line} />
      <MappingSection
        title="Map to Vendor"
        Glyph={Tag}
        isFirst={!hasSection}
        isOpen={mapping.state === 'MATCHED_VENDOR'}
        onToggle={() => setMapping(toggleSection(mapping, 'MATCHED_VENDOR'))}
      >
        <Choice
          placeholder="Select vendor…"
          choices={rules.vendors}
          what="the vendors"
          value={mapping.vendorId}
          onChange={(vendorId) => setMapping({ ...mapping, vendorId })}
          chosen="✓ Will be posted to vendor account"
        />
      </MappingSection>
      <MappingSection
        title="Map to Expense Category"
        Glyph={Settings}
        isOpen={mapping.state === 'MATCHED_EXPENSE'}
        onToggle={() => setMapping(toggleSection(mapping, 'MATCHED_EXPENSE'))}
      >
        <Choice
          placeholder="Select category…"
          choices={rules.categories}
          what="the expense categories"
          value={mapping.categoryId}
          onChange={(categoryId) => setMapping({ ...mapping, categoryId })}
          chosen="✓ Will be posted to expense account"
        />
      </MappingSection>
      <div className="grid grid-cols-2 gap-2">
        {ASIDE.map(({ state, look }) => (
          <Button
            key={state}
            tone="own"
            aria-pressed={mapping.state === state}
            className={classNames(
              'border',
              mapping.state === state ? look : 'border-slate-300 text-slate-700 hover:bg-slate-50',
            )}
            onClick={() => setMapping(setAside(mapping, state))}
          >
            {STATE_LOOKS[state].label}
          </Button>
        ))}
      </div>
      <Field label="Note (optional)">
        {(box) => (
          <textarea
            {...box}
            rows={2}
            className="field-box"
            placeholder="Add a note…"
            value={mapping.note}
            onChange={({ target }) => setMapping({ ...mapping, note: target.value })}
          />
        )}
      </Field>
    </Dialog>
  );
}

/**
 * Takes the line as just read, not the draft. A vendor's name goes before a category's, an unknown
 * state shows as its raw text, and empty parts drop out together with their comma: a
 * MATCHED_VENDOR line with the vendor "Shop" gives "Vendor Matched, Shop", an IGNORED one with
 * neither gives "Ignored".
 */
function replaceQuestion({ state, vendor, category }: StatementLine): string {
  const match = [STATE_LOOKS[state]?.label ?? state, vendor?.name ?? category?.name].filter(Boolean).join(', ');
  return `This transaction has been mapped meanwhile: ${match}. Replace that?`;
}

/**
 * `as const` keeps the states as literal types, which `setAside` asks for; plain strings would not
 * compile there.
 */
const ASIDE = [
  { state: 'IGNORED', look: 'border-red-600 bg-red-50 text-red-800' },
  { state: 'MANUAL_REVIEW', look: 'border-yellow-600 bg-yellow-50 text-yellow-900' },
] as const;

function MappedLine({ line }: { line: StatementLine }) {
  return (
    <div className={classNames('rounded-lg px-3 py-2', line.isDebit ? 'bg-red-50' : 'bg-green-50')}>
      <p className="break-words text-slate-900">{line.description}</p>
      <p className="text-slate-600">
        <strong className={line.isDebit ? 'text-red-700' : 'text-green-700'}>{movementText(line)}</strong>
        {` · ${formatDate(line.txnDate, 'day month year')}`}
      </p>
    </div>
  );
}

type MappingSectionProps = {
  title: string;
  Glyph: LucideIcon;
  /** Whether a dialog that opens begins here. */
  isFirst?: boolean;
  /**
   * Follows from the state of the dialog's mapping; the section keeps nothing itself.
   */
  isOpen: boolean;
  onToggle: () => void;
  children: ReactNode;
};

/**
 * The children are mounted only while the section is open. That loses no choice, as the ids live
 * in the dialog's mapping.
 */
function MappingSection({ title, Glyph, isFirst, isOpen, onToggle, children }: MappingSectionProps) {
  const Mark = isOpen ? Check : ChevronDown;
  return (
    <div className={classNames('rounded-lg border', isOpen ? 'border-indigo-600' : 'border-slate-300')}>
      <button
        type="button"
        // Before the note at its end.
        data-first-field={isFirst ? '' : undefined}
        aria-expanded={isOpen}
        onClick={onToggle}
        className={classNames(
          'flex min-h-10 w-full items-center gap-2 rounded-lg px-3 text-left font-medium phone:min-h-11 touch:min-h-11',
          isOpen ? 'bg-indigo-50 text-indigo-900' : 'text-slate-700 hover:bg-slate-50',
        )}
      >
        <Glyph className="size-4 shrink-0" aria-hidden />
        <span className="flex-1">{title}</span>
        <Mark className="size-4 shrink-0" aria-hidden />
      </button>
      {isOpen && <div className="flex flex-col gap-2 p-3">{children}</div>}
    </div>
  );
}

type ChoiceProps = {
  placeholder: string;
  /**
   * Without `data` the box offers just its placeholder.
   */
  choices: Load & { data: readonly Named[] | undefined };
  /** What they are, should they not come: "the vendors". */
  what: string;
  /**
   * The id of what is chosen, empty for no choice.
   */
  value: string;
  onChange: (id: string) => void;
  /** What a choice means. */
  chosen: string;
};

/**
 * The first option has the empty value, so a choice can be taken back, which also hides the line
 * about posting. An id chosen before stays in `value` even if the list fails to load, and the
 * dialog can then still be saved.
 */
function Choice({ placeholder, choices, what, value, onChange, chosen }: ChoiceProps) {
  return (
    <>
      <MobileSelect
        className="field-box"
        ariaLabel={placeholder}
        placeholder={placeholder}
        options={[
          { value: '', label: placeholder },
          ...(choices.data ?? []).map(({ id, name }) => ({ value: id, label: name })),
        ]}
        value={value}
        onChange={onChange}
      />
      <FailedLoad loads={{ [what]: choices }} />
      {value && <p className="text-green-800">{chosen}</p>}
    </>
  );
}
