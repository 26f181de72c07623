/*
 * Keeps the state of the festivals tab and talks to the service for it. Three loads bring the
 * festivals and the two sorts of templates, and a draft holds the new festival while it is typed.
 * Changing and deleting run under the festival's id, so each festival is busy on its own. Failures
 * and their clearing go through news.
 */
import { useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { Festival, FlyerTemplate } from '#app/marketing/events/records.ts';
import { deleteRecord, REFUSAL, useAddRecord } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { EMPTY_FESTIVAL, FESTIVALS_PATH, type FestivalDraft, festivalBody } from './festivals.ts';

/**
 * Kept outside the hook, so each render passes the same function.
 */
const readTemplates = (templates: FlyerTemplate[]) => asList(templates).map((template) => readPlain(template));

/** The festivals with the templates to choose from, and the one that is being typed. */
export function useFestivals(isOpen: boolean, news: News) {
  const options = { ...REFUSAL, enabled: isOpen };
  const templates = { ...options, accept: readTemplates };
  const load = useServiceData<Festival[]>(FESTIVALS_PATH, { ...options, accept: asPlainList });
  const own = useServiceData<FlyerTemplate[]>('/events/templates?occasionType=FESTIVAL', templates);
  const client = useServiceData<FlyerTemplate[]>('/events/templates?occasionType=CLIENT_FESTIVAL', templates);
  const [draft, setDraft] = useState(EMPTY_FESTIVAL);
  const [isFormOpen, setIsFormOpen] = useState(false);
  const { run, isBusy } = useBusy();
  // Guards just while the form is open. A draft left behind in a closed form doesn't hold anyone
  // back.
  useLeaveGuard(isFormOpen && isChanged(EMPTY_FESTIVAL, draft), "The new festival hasn't been added yet.");
  const addRecord = useAddRecord(FESTIVALS_PATH, load);

  return {
    load,
    own,
    client,
    draft,
    // Builds on the latest draft and not on the one of this render, so two edits made in a row
    // both survive.
    type: (part: Partial<FestivalDraft>) => setDraft((latest) => ({ ...latest, ...part })),
    isFormOpen,
    openForm: () => setIsFormOpen(true),
    /** What was typed stands there when it is opened again. */
    closeForm: () => setIsFormOpen(false),
    addFestival: async () => {
      // A name of blanks alone counts as missing. Nothing is sent in that case.
      if (!draft.name.trim() || !draft.date) return news.fail('Festival name and date are required');
      news.clearError();
      const json = festivalBody(draft);
      const problem = await addRecord({ typed: json, json, refused: 'Could not add festival' });
      // Returns before the draft is reset, so after a refusal the form stays open with what was
      // typed.
      if (problem) return news.fail(problem, draft.name);
      setDraft(EMPTY_FESTIVAL);
      setIsFormOpen(false);
    },
    isBusy: ({ id }: Festival) => isBusy(id),
    change: ({ id, name }: Festival, part: Partial<Festival>) =>
      run(id, async () => {
        const answer = await sendChoice(`${FESTIVALS_PATH}/${encodeURIComponent(id)}`, {
          json: part,
          // Reloads the list and compares the stored festival with the sent part. If the festival
          // isn't in the list, the result is undefined and counts as not done.
          wasDone: async () => {
            const stored = (await load.reload()).data?.find((other) => other.id === id);
            return stored && holdsSent(stored, part);
          },
          ...REFUSAL,
        });
        if (answer.ok) {
          news.clearError();
          // Puts the sent part into the list at hand, without loading it again. This comes after
          // the service's consent, so a refused change is not shown as made.
          load.change((festivals) => festivals.map((other) => (other.id === id ? { ...other, ...part } : other)));
          return;
        }
        news.fail(failureText(answer, 'Could not update'), name);
        // It may have gone.
        if (answer.status !== null) load.reload();
      }),
    remove: ({ id, name }: Festival) =>
      run(id, async () => {
        const { problem } = await deleteRecord(FESTIVALS_PATH, id, load, 'Could not delete');
        if (problem) news.fail(problem, name);
        else news.clearError();
      }),
  };
}

export type Festivals = ReturnType<typeof useFestivals>;
