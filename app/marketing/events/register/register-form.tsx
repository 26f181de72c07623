/*
 * Holds the draft of one entry and adds, changes or deletes it, while a `Register` says how such
 * an entry is read, named and checked. The typed fields and the picture are kept apart and joined
 * into `draft` at each render. Saving looks for what is missing first, then adds a new entry or
 * merges the changes into a stored one. Either way a text is a problem that is shown while the
 * form stays open, and null closes it.
 */
import { Check, type LucideIcon, Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, type ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { deleteRecord, formOf, REFUSAL, useAddRecord } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { usePicture } from '#app/marketing/use-picture.ts';
import { PictureField } from './picture-field.tsx';

/** What a form holds of an entry. `picture` is what it shows; a new one is sent as a file. */
type EntryDraft = { picture: string | null; isActive: boolean };

/** What people and client businesses have in common, and where they differ. */
export type Register<Entry, Draft> = {
  /**
   * New entries are added under it, and stored ones are changed under it by id: "/events/people"
   * and an id of "a/b" give "/events/people/a%2Fb".
   */
  path: string;
  /** Of a new entry it gives what stands in the form at first. */
  read: (entry: Entry | null) => Draft;
  nameOf: (draft: Draft) => string;
  /**
   * A text stops the save and is shown as it is; null lets it go on.
   */
  findMissing: (draft: Draft) => string | null;
  deleteRefused: string;
};

type RegisterFormProps<Entry, Draft> = {
  register: Register<Entry, Draft>;
  title: string;
  /** Null for a new one. */
  entry: Entry | null;
  /** What is typed of it already, if not only what stands there. */
  begun?: Draft;
  begunPicture?: File | null;
  /** Asks, if need be, before a new one is added. */
  isMeant?: (draft: Draft, picture: File | null) => Promise<boolean>;
  list: ServiceLoad<Entry[]>;
  news: News;
  onClose: () => void;
  picture: { isRound?: boolean; Glyph: LucideIcon; action: string };
  /** What it means that the entry is active. */
  activeText: string;
  /**
   * Draws the boxes between the picture and the buttons. `change` takes only the fields that
   * differ, and the rest of the draft stays.
   */
  children: (draft: Draft, change: (part: Partial<Draft>) => void) => ReactNode;
};

/** The form of somebody who gets wishes. It stands in the place of the list. */
export function RegisterForm<Entry extends { id: string }, Draft extends EntryDraft>(
  props: RegisterFormProps<Entry, Draft>,
) {
  const { register, title, entry, begun, begunPicture, isMeant, list, news, onClose, activeText, children } = props;
  // Read once and kept, even if the list is reloaded under the form: the leave guard and the merge
  // in `change` both need what stood here at first. Another entry therefore needs a new mount.
  const [before] = useState(() => register.read(entry));
  // What was begun elsewhere counts as unsaved from the start wherever it differs, because
  // `before` still holds what is stored.
  const [typed, setTyped] = useState(begun ?? before);
  const picture = usePicture(before.picture, begunPicture);
  // The address from `usePicture` replaces the one in `typed`, which doesn't follow a newly chosen
  // file.
  const draft: Draft = { ...typed, picture: picture.address };
  const { run, isBusy } = useBusy();
  // Asked without a key, which is enough as deleting is the only thing run through this `useBusy`.
  const isDeleting = isBusy();
  const rest = useRestWhileSending<HTMLDivElement>(isDeleting);
  useLeaveGuard(isChanged(before, draft), `"${title}" hasn't been saved yet.`);
  const addRecord = useAddRecord(register.path, list);

  const add = () => {
    // New ones are active by themselves.
    const { picture: _, isActive: __, ...texts } = draft;
    // Name and size stand for the file: "photo.jpg" of 2048 bytes gives ["photo.jpg", 2048], and
    // no file gives two undefined values.
    const typed = { ...texts, file: [picture.file?.name, picture.file?.size] };
    return addRecord({
      typed,
      form: formOf(texts, 'file', picture.file),
      refused: 'Could not save',
      isMeant: isMeant && (() => isMeant(draft, picture.file)),
    });
  };
  const change = async ({ id }: Entry) => {
    // What a colleague has changed meanwhile stays.
    const saved = await saveWhole<Entry[], Draft>({
      ...REFUSAL,
      path: register.path,
      // An entry that has gone from the list can't be read, so `before` takes its place and looks
      // unchanged.
      accept: (entries) => {
        const stored = asList(entries).find((other) => other.id === id);
        return stored ? register.read(stored) : before;
      },
      before,
      edited: draft,
      // `picture` is only an address to show, so it is left out and the file goes separately.
      // `isActive` is sent here, unlike in `add`, as a stored entry can be paused.
      write: ({ picture: _, ...typed }) =>
        request(`${register.path}/${encodeURIComponent(id)}`, {
          method: 'PATCH',
          form: formOf(typed, 'file', picture.file),
          ...REFUSAL,
        }),
    });
    if (!saved.ok) return failureText(saved, 'Could not save');
    // Awaited before null is returned, so the form doesn't close until the reload has ended.
    await list.reload();
    return null;
  };
  const save = async () => {
    const missing = register.findMissing(draft);
    if (missing) return news.fail(missing);
    // Cleared only once nothing is missing, right before sending, so an error that shows
    // afterwards belongs to this attempt.
    news.clearError();
    const problem = await (entry ? change(entry) : add());
    // Null is asked for exactly, as undefined is neither a problem nor a finished save. Closing
    // then could also shut an entry that `isMeant` has just opened in this place.
    if (problem) news.fail(problem, register.nameOf(draft));
    else if (problem === null) onClose();
  };
  const remove = ({ id }: Entry) =>
    run('delete', async () => {
      news.clearError();
      // The two answers are looked at separately, so a problem can be told and the form closed all
      // the same. The name comes from `before`, since the stored entry is meant and not what has
      // been typed over it.
      const { isGone, problem } = await deleteRecord(register.path, id, list, register.deleteRefused);
      if (problem) news.fail(problem, register.nameOf(before));
      if (isGone) onClose();
    });

  // Both setters merge into the latest state and not into the `typed` of this render, so two
  // changes in quick succession don't undo each other. The checkbox and Delete are there for
  // stored entries only.
  return (
    <FormSection title={title} className="mx-auto w-full max-w-2xl">
      <div ref={rest}>
        <Form onSubmit={save} className="flex flex-col gap-3">
          <PictureField picture={picture} {...props.picture} />
          {children(draft, (part) => setTyped((latest) => ({ ...latest, ...part })))}
          {entry && (
            <label className="flex min-h-9 items-center gap-2 phone:min-h-11">
              <input
                type="checkbox"
                className="size-4 shrink-0 accent-brand phone:size-5"
                checked={draft.isActive}
                onChange={({ target }) => setTyped((latest) => ({ ...latest, isActive: target.checked }))}
              />
              {activeText}
            </label>
          )}
          <div className="flex flex-wrap justify-end gap-2">
            {entry && (
              <Button tone="danger" className="mr-auto" busy={isDeleting} onClick={() => remove(entry)}>
                <Trash2 className="size-4" aria-hidden /> Delete
              </Button>
            )}
            <Button onClick={onClose}>Cancel</Button>
            <Button type="submit" tone="primary">
              <Check className="size-4" aria-hidden /> Save
            </Button>
          </div>
        </Form>
      </div>
    </FormSection>
  );
}
