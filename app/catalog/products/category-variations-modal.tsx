/*
 * Edits one category's setup at a time: its code prefix and its rows of details. What is shown is
 * either the unsaved draft in edited or, while that is null, a draft derived from the loaded
 * setups, so fresh data appears without being copied into state. A change goes through change,
 * which fills edited. Saving sends the draft with saveSetup and then loads the setups again;
 * edited is emptied only when that load worked. If it didn't, the form and the save button stay
 * locked until a retry succeeds.
 */
import { LoaderCircle, Plus } from 'lucide-react';
import { useState } from 'react';
import type { ProductCategory } from '#app/business/products/records.ts';
import { useVariationSetups } from '#app/business/products/use-variation-setups.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { cleanCodePrefix, exampleCode, type SetupDraft, setupDraftOf, withNewRow } from './category-setup.ts';
import { DialogError } from './dialog-error.tsx';
import { saveSetup } from './save-setup.ts';
import { VariationRows } from './variation-rows.tsx';

/** Edits which details a category asks for, and how its product codes begin. */
export function CategoryVariationsModal({ onClose }: { onClose: () => void }) {
  const { setups, error: loadError, reload } = useVariationSetups();
  const { run, isBusy } = useBusy();
  // While this is "", or names a category that is no longer listed, the first category is shown.
  const [pickedId, setPickedId] = useState('');
  /** Null while everything is as the service has it. */
  const [edited, setEdited] = useState<SetupDraft | null>(null);
  // Stays true through further edits, until the next save or a change of category.
  const [isSaved, setIsSaved] = useState(false);
  const failure = useFailure();
  const forgetOutcome = () => {
    setIsSaved(false);
    failure.clear();
  };

  // What was saved is read again, because the service has given the new details their ids. Until that worked nothing can
  // be changed: the next save would store the new details twice, or put the old ones back.
  const isUnread = setups !== null && loadError !== '';
  const setup = useRestWhileSending<HTMLFieldSetElement>(isBusy());
  // Serves both the step after a save and the retry button. When the load fails, the draft is
  // kept, so the details just saved stay in view while the form is locked.
  const readAgain = async () => {
    if (await reload()) setEdited(null);
  };

  const category = setups?.categories.find(({ id }) => id === pickedId) ?? setups?.categories[0];
  // Derived anew in each render while nothing is edited. The row keys come from the positions, so
  // they stay the same from one render to the next.
  const draft = edited ?? setupDraftOf(category?.config ?? { code: '', fields: [] });
  // Starts from this render's draft, so parts that change together belong in one call: a second
  // call in the same event would undo the first.
  const change = (part: Partial<SetupDraft>) => setEdited({ ...draft, ...part });

  // Takes the category as an argument, so the one that was shown at the press is saved, even if a
  // later load changes which one is shown.
  const save = async (category: ProductCategory) => {
    // The next load may list the categories in another order.
    setPickedId(category.id);
    // Without this, an earlier "Saved" notice would stand beside the failure of this try.
    forgetOutcome();
    const saved = await saveSetup(category, draft);
    // Returns before the reload, so the edits stay and can be sent again.
    if (!saved.ok) return failure.tell(category.name, failureText(saved, 'Could not save', thrownText(saved.failure)));
    await readAgain();
    // Set even when the reload failed, because the save itself went through. The error box then
    // says that only the reading is missing.
    setIsSaved(true);
  };

  return (
    <Dialog
      title="Category Variations"
      onClose={onClose}
      unsaved={edited !== null}
      width="large"
      actions={
        <>
          <Button onClick={onClose}>Close</Button>
          <Button
            tone="primary"
            busy={isBusy()}
            disabled={!category || isUnread}
            onClick={() => category && run('save', () => save(category))}
          >
            {isBusy() ? 'Saving...' : 'Save variations'}
          </Button>
        </>
      }
    >
      <p className="text-slate-600">
        Which details each product category asks for, which are compulsory, and which go into the product code.
      </p>
      <DialogError
        loadError={isUnread ? `Saved, but the stored details couldn't be read again: ${loadError}` : loadError}
        onReload={readAgain}
      />
      {!setups && !loadError && (
        <p role="status" aria-label="Loading" className="grid place-items-center py-8 text-slate-400">
          <LoaderCircle className="size-6 animate-spin" aria-hidden />
        </p>
      )}
      {setups && !category && (
        <p className="text-slate-600">No product categories yet. They come with “Add Product”.</p>
      )}
      {setups && category && (
        <fieldset ref={setup} disabled={isUnread} className="flex min-w-0 flex-col gap-4">
          <div className="grid grid-cols-[2fr_1fr] gap-3 phone:grid-cols-1">
            <Field label="Product Category">
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  placeholder="Product Category"
                  value={category.id}
                  options={setups.categories.map(({ id, name, configured }) => ({
                    value: id,
                    label: configured ? name : `${name} (not set up yet)`,
                  }))}
                  onChange={async (id) => {
                    // Asks only when there are edits. On "Keep editing" nothing is set, and the
                    // select goes on showing the old category because its value comes from
                    // category.id.
                    if (edited && !(await mayDiscard(category))) return;
                    setPickedId(id);
                    // Must go together with the new id: edited takes precedence over the stored
                    // setup, so the old category's rows would otherwise appear under the new one
                    // and be saved to it.
                    setEdited(null);
                    forgetOutcome();
                  }}
                />
              )}
            </Field>
            <Field label="Code prefix">
              {(box) => (
                <CleanedInput
                  {...box}
                  className="field-box font-mono"
                  placeholder="ST"
                  autoCapitalize="characters"
                  spellCheck={false}
                  value={draft.code}
                  clean={cleanCodePrefix}
                  onValue={(code) => change({ code })}
                />
              )}
            </Field>
          </div>
          <VariationRows rows={draft.rows} onChange={(rows) => change({ rows })} />
          <Button small className="self-start" onClick={() => change({ rows: withNewRow(draft.rows) })}>
            <Plus className="size-4" aria-hidden />
            Add variation
          </Button>
          <p className="text-slate-600">
            Example product code:{' '}
            <span className="break-all font-medium font-mono text-slate-900">{exampleCode(draft) || '—'}</span>
          </p>
        </fieldset>
      )}
      {isSaved && <Notice tone="success">Saved. Create Order now shows these fields for this category.</Notice>}
      {failure.text && (
        <Notice tone="error" className="whitespace-pre-line">
          {failure.text}
        </Notice>
      )}
    </Dialog>
  );
}

/** Another category brings its own details in the place of these. */
function mayDiscard({ name }: ProductCategory): Promise<boolean> {
  // Names the category that is being left, not the one just picked.
  return askQuestion(`Your changes to ${name} haven't been saved yet.`, {
    title: 'Discard them?',
    yes: 'Discard',
    no: 'Keep editing',
    danger: true,
  });
}
