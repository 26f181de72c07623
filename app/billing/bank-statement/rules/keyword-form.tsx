/*
 * Pairs a typed keyword with a target picked from a list and hands both to the caller through
 * `onAdd`. Its own state holds just the two drafts; sending and storing the rule is left to the
 * caller. The boxes are emptied only when `onAdd` resolves to true, so an entry that was refused
 * stays there to be corrected.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import type { Named } from '#app/billing/bank-statement/records.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';

type KeywordFormProps = {
  title: string;
  keywordPlaceholder: string;
  targetPlaceholder: string;
  targets: readonly Named[] | undefined;
  /** Another form is on its way that must end first. */
  isHeld?: boolean;
  /** Tells whether the rule was added. */
  onAdd: (keyword: string, targetId: string) => Promise<boolean>;
};

/** A new rule: debits with this word go there. */
export function KeywordForm(props: KeywordFormProps) {
  const { title, keywordPlaceholder, targetPlaceholder, targets = [], isHeld, onAdd } = props;
  const [keyword, setKeyword] = useState('');
  const [targetId, setTargetId] = useState('');
  // A keyword of blanks counts as none, as "  " trims to ''. A `targetId` of '' is the placeholder
  // option, which stands first in the list.
  const isComplete = keyword.trim() !== '' && targetId !== '';
  const add = async () => {
    // The order matters: `onAdd` is called only after both checks have passed, and the drafts are
    // cleared only after its promise has resolved to true. The keyword goes out trimmed, so "
    // PAPER MART " is handed on as "PAPER MART".
    if (!isComplete || isHeld || !(await onAdd(keyword.trim(), targetId))) return;
    setKeyword('');
    setTargetId('');
  };
  return (
    <Form aria-label={title} onSubmit={add} className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="mb-2 font-semibold text-base">{title}</h2>
      <div className="flex flex-wrap gap-2">
        <input
          aria-label="Keyword"
          autoComplete="off"
          className="field-box w-auto! min-w-0 flex-1 basis-56 phone:basis-full"
          placeholder={keywordPlaceholder}
          value={keyword}
          onChange={({ target }) => setKeyword(target.value)}
        />
        <MobileSelect
          ariaLabel={targetPlaceholder}
          className="field-box w-auto! min-w-0 flex-1 basis-56 phone:basis-full"
          placeholder={targetPlaceholder}
          options={[
            { value: '', label: targetPlaceholder },
            ...targets.map(({ id, name }) => ({ value: id, label: name })),
          ]}
          value={targetId}
          onChange={setTargetId}
        />
        <Button type="submit" tone="primary" disabled={!isComplete || isHeld} className="phone:flex-1">
          <Plus className="size-4" aria-hidden />
          Add Rule
        </Button>
      </div>
    </Form>
  );
}
