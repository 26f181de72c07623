/*
 * Lets an administrator add activities that earn points and switch existing ones on or off. Both
 * actions send a request and then have the list read again, so the rows show what the service
 * holds and not a local guess. The form reports through `outcome`, one notice for the whole
 * section, while the switches report through `failure`, which keeps a text for each activity id.
 * The draft is held above the form, so folding the form away doesn't lose it.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { type BonusActivity, CLAIM_TYPES, type ClaimType } from './records.ts';
import type { BonusPoints } from './use-bonus-points.ts';

/**
 * Adding posts to this path itself; switching goes to the path with the activity's id behind it.
 */
const PATH = '/rewards/bonus/activities';

/**
 * Built from the table of claim types, so a type added there turns up as a choice here.
 * `Object.entries` widens the keys to string, hence the cast.
 */
const KINDS = Object.entries(CLAIM_TYPES).map(([value, { choice }]) => ({ value: value as ClaimType, label: choice }));

/**
 * Serves as the first draft, as the measure of whether anything was typed, and as what the form
 * returns to after saving. `points` is text, since it holds what is in the box.
 */
const EMPTY = { name: '', points: '', description: '', claimType: 'MANUAL' as ClaimType };

export function ActivityCatalogue({ bonus: { allActivities, reloadActivities } }: { bonus: BonusPoints }) {
  const [isAdding, setIsAdding] = useState(false);
  const [draft, setDraft] = useState(EMPTY);
  const outcome = useOutcome();
  // Kept by activity id, so a failed switch is told under its own row and can be closed there
  // without touching the others.
  const failure = useFailure();
  // Also by id: the button of the pressed row shows as busy while the rest stay usable.
  const { run, isBusy } = useBusy();
  // Compares the whole draft with `EMPTY`, so a changed kind counts as much as a typed name. It
  // also holds while the form is folded away, because the draft is still there.
  useLeaveGuard(isChanged(EMPTY, draft), "The new activity hasn't been saved yet.");
  // Gets the loaded list and a way to tell whether an entry in it matches what was sent, so that
  // an activity which did arrive can be recognised there.
  const sendNew = useSendNew<BonusActivity, Partial<BonusActivity>>({
    list: allActivities,
    isSent: holdsSent,
  });

  // Checks the draft, sends it, and clears the form after success. Every failing path returns
  // before the reset, so what was typed stays for another try.
  const save = async () => {
    outcome.clear();
    const name = draft.name.trim();
    // A box without a readable number becomes 0, which the check below refuses together with
    // negative values.
    const points = readNumber(draft.points) ?? 0;
    if (!name) return outcome.fail('Activity name is required');
    // The comparison already turns away NaN; `isFinite` is there for Infinity, which is greater
    // than 0.
    if (!(points > 0 && Number.isFinite(points))) return outcome.fail('Points must be a positive number');
    const { claimType } = draft;
    // A blank description becomes undefined, which JSON leaves out, so no empty text is sent.
    const description = draft.description.trim() || undefined;
    const json = { name, description, points, claimType };
    // The same object is both the record to compare with and the body of the request, so the two
    // can't differ.
    const sent = await sendNew(json, () => request(PATH, { json, on401: 'refuse' }));
    // Not awaited: the form closes at once and the new row follows when the list has been read.
    if (sent.ok) reloadActivities();
    else return outcome.fail(failureText(sent, 'Could not create activity'), `Activity "${name}"`);
    outcome.succeed('Activity added.');
    // Back to `EMPTY` itself, which also brings the leave guard down.
    setDraft(EMPTY);
    setIsAdding(false);
  };

  // Sends the opposite of the state the row showed when it was pressed. An active row sends
  // `isActive: false`, whatever the list says by the time the answer comes.
  const switchOnOrOff = ({ id, name, isActive }: BonusActivity) =>
    run(id, async () => {
      // Takes away the text of an earlier try, so that an old failure doesn't stand beside a new
      // result.
      failure.clear(id);
      const answer = await sendChoice(`${PATH}/${encodeURIComponent(id)}`, {
        json: { isActive: !isActive },
        on401: 'refuse',
        // Answers whether the switch took effect by reading the list again. If the row was active
        // when pressed, finding it inactive means yes. A row that is gone, or a list that couldn't
        // be read, doesn't count as done.
        wasDone: async () =>
          (await allActivities.reload()).data?.some((latest) => latest.id === id && latest.isActive !== isActive),
      });
      if (!answer.ok) {
        const text = 'Could not update activity';
        // The answer's message is emptied first and the same general text is given twice, so the
        // notice doesn't carry the service's own wording for this action.
        failure.tell(`Activity "${name}"`, failureText({ ...answer, message: '' }, text, text), id);
      }
      // A refusal that came with a status reloads too, since the row on screen may be out of date.
      // With a null status the list is left alone here. Awaiting keeps the button busy until the
      // fresh state is in.
      if (answer.ok || answer.status !== null) await reloadActivities();
    });

  return (
    <section aria-label="Activity catalog" className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h3 className="font-semibold">Activity catalog</h3>
        <Button small aria-expanded={isAdding} onClick={() => setIsAdding(!isAdding)}>
          <Plus className="size-3.5" aria-hidden /> Add activity
        </Button>
      </div>
      {isAdding && (
        <Form onSubmit={save} className="grid grid-cols-[1fr_8rem] gap-3 rounded-lg border border-slate-200 p-3">
          <TextField
            label="Activity name"
            value={draft.name}
            onChange={(name) => setDraft((latest) => ({ ...latest, name }))}
          />
          <Field label="Points">
            {(box) => (
              <NumberInput
                {...box}
                className="field-box"
                value={draft.points}
                onChange={(_, points) => setDraft((latest) => ({ ...latest, points }))}
              />
            )}
          </Field>
          <TextField
            label="Description (optional)"
            className="col-span-full"
            value={draft.description}
            onChange={(description) => setDraft((latest) => ({ ...latest, description }))}
          />
          <div className="col-span-full">
            <ChoiceButtons
              label="Kind"
              hidesLabel
              className="grid-cols-2 phone:grid-cols-1"
              choices={KINDS}
              value={draft.claimType}
              onChange={(claimType) => setDraft((latest) => ({ ...latest, claimType }))}
            />
          </div>
          <Button type="submit" tone="primary" className="col-span-full justify-self-start" busyText="Save activity">
            <Plus className="size-4" aria-hidden /> Save activity
          </Button>
        </Form>
      )}
      {outcome.notice}
      {allActivities.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'the activities': allActivities }} />
      {allActivities.data?.length === 0 && <p className="text-slate-500">No activities defined yet.</p>}
      <ul className="flex flex-col divide-y divide-slate-100">
        {allActivities.data?.map((activity) => {
          // A claim type that isn't in the table is labelled as `MANUAL`, so an unfamiliar value
          // from the service doesn't break the row.
          const { id, name, claimType, description, points, isActive } = activity;
          return (
            <li key={id} className="flex flex-col gap-2 py-2">
              <div className="flex items-center gap-3">
                <div className="min-w-0 flex-1 break-words">
                  <p>
                    <span className="font-medium">{name}</span>{' '}
                    <span className="text-slate-500">({(CLAIM_TYPES[claimType] ?? CLAIM_TYPES.MANUAL).label})</span>
                  </p>
                  {description && <p className="text-slate-600">{description}</p>}
                </div>
                <span className="shrink-0 tabular-nums">{points} pts</span>
                <Button
                  small
                  title={isActive ? 'Switch off' : 'Switch on'}
                  busy={isBusy(id)}
                  onClick={() => switchOnOrOff(activity)}
                  className={isActive ? 'text-green-800!' : 'text-red-700!'}
                >
                  {isActive ? 'Active' : 'Inactive'}
                </Button>
              </div>
              {failure.textOf(id) && (
                <ClosableNotice tone="error" onClose={() => failure.clear(id)}>
                  {failure.textOf(id)}
                </ClosableNotice>
              )}
            </li>
          );
        })}
      </ul>
    </section>
  );
}
