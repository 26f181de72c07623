/*
 * Lists an employee's KRAs and responsibilities, each with a delete button, above a form for a new
 * one. The draft holds what is being typed, and its type and isTyped decide whether the title
 * comes from a list or a free box. Adding goes through useAddition, which is told where in the
 * record the entries stand; deleting is left to onRemove, under a busy mark keyed by the entry's
 * id. The draft is cleared only after an addition succeeded.
 */
import { Plus, Target } from 'lucide-react';
import { useId, useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { listIn } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BinButton } from '#app/people/employees/bin-button.tsx';
import { type Employee, type EmployeeKra, KRA_TYPES, RESPONSIBILITY_TITLES } from '#app/people/employees/records.ts';
import type { Around } from '#app/people/employees/settle-change.ts';
import { useAddition } from '#app/people/employees/use-addition.ts';
import { choicesWithOther, goToBox, OTHER } from './other-choice.ts';
import { RecordCard } from './record-card.tsx';

/**
 * isTyped belongs to the form alone: it says that a responsibility's title is written by hand
 * instead of picked.
 */
const NEW_KRA = { type: 'KRA', title: '', description: '', isTyped: false };

type KraCardProps = Around & {
  /** Where an entry is added. */
  path: string;
  record: ServiceLoad<Employee>;
  kras: readonly EmployeeKra[];
  onRemove: (id: string) => Promise<unknown>;
};

export function KraCard({ path, record, kras, onRemove, ...around }: KraCardProps) {
  const [draft, setDraft] = useState(NEW_KRA);
  // A changed type alone doesn't count as something to lose, as only the two texts are joined
  // here.
  useLeaveGuard(draft.title + draft.description !== '', "The new KRA or responsibility hasn't been added yet.");
  const { run, isBusy } = useBusy();
  const addKra = useAddition(path, {
    list: listIn(record, (employee) => employee.kras),
    isBegun: draft.title !== '',
    ...around,
    what: 'KRA & Responsibilities',
  });
  const add = async () => {
    // isTyped is taken out, so that only type, title and description are sent.
    const { isTyped: _, ...kra } = draft;
    // A title of mere blanks sends nothing. When addKra gives a falsy result, the draft stays in
    // the boxes for another try.
    if (kra.title.trim() && (await addKra(kra))) setDraft(NEW_KRA);
  };
  // Shared by the list and the free box, of which just one is drawn at a time, so the id holds for
  // whichever stands there.
  const titleId = useId();
  // The title of a KRA is typed in any case; that of a responsibility only after the "other"
  // choice was picked.
  const isFromList = draft.type === 'RESPONSIBILITY' && !draft.isTyped;
  const titleHint = draft.type === 'RESPONSIBILITY' ? 'Type responsibility' : 'Title';
  return (
    <RecordCard glyph={Target} title="KRA & Responsibilities">
      {kras.length === 0 && <p className="text-slate-600">None recorded yet.</p>}
      <ul className="divide-y divide-slate-100">
        {kras.map(({ id, type, title, description }) => (
          <li key={id} className="flex items-start gap-2 py-1.5">
            <Badge tone={type === 'KRA' ? 'blue' : 'violet'}>{type}</Badge>
            <div className="min-w-0 flex-1 break-words">
              <b>{title}</b>
              {description && <p className="text-slate-600">{description}</p>}
            </div>
            <BinButton label={`Delete ${title}`} busy={isBusy(id)} onClick={() => run(id, () => onRemove(id))} />
          </li>
        ))}
      </ul>
      <Form onSubmit={add} className="grid grid-cols-[10rem_1fr_1fr_auto] gap-2 phone:grid-cols-1">
        <MobileSelect
          ariaLabel="Type"
          className="field-box"
          value={draft.type}
          options={KRA_TYPES}
          onChange={(type) => setDraft({ ...draft, type, title: '', isTyped: false })}
        />
        {isFromList ? (
          <MobileSelect
            id={titleId}
            ariaLabel="Responsibility"
            className="field-box"
            placeholder="— Select responsibility —"
            value={draft.title}
            options={choicesWithOther(RESPONSIBILITY_TITLES, '— Select responsibility —')}
            onChange={(title) => {
              if (title !== OTHER) return setDraft({ ...draft, title });
              // The "other" choice never becomes the title itself: the title is emptied, and
              // isTyped swaps the list for the free box. Changing the type resets isTyped, which
              // is the way back to the list.
              setDraft({ ...draft, title: '', isTyped: true });
              goToBox(titleId);
            }}
          />
        ) : (
          <input
            id={titleId}
            aria-label={titleHint}
            className="field-box"
            placeholder={titleHint}
            value={draft.title}
            onChange={({ target }) => setDraft({ ...draft, title: target.value })}
          />
        )}
        <input
          aria-label="Description"
          className="field-box"
          placeholder="Description (optional)"
          value={draft.description}
          onChange={({ target }) => setDraft({ ...draft, description: target.value })}
        />
        <Button type="submit">
          <Plus className="size-4" aria-hidden /> Add
        </Button>
      </Form>
    </RecordCard>
  );
}
