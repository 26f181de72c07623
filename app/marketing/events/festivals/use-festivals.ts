import { useState } from 'react';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { Festival, FlyerTemplate } from '#app/marketing/events/records.ts';
import { addRecord, deleteRecord, REFUSAL } from '#app/marketing/events/service.ts';
import { type News, useUnsavedWork } from '#app/marketing/events/use-news.tsx';
import { EMPTY_FESTIVAL, FESTIVALS_PATH, type FestivalDraft, festivalBody } from './festivals.ts';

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
  useUnsavedWork(news, FESTIVALS_PATH, isFormOpen && JSON.stringify(draft) !== JSON.stringify(EMPTY_FESTIVAL));

  return {
    load,
    own,
    client,
    draft,
    type: (part: Partial<FestivalDraft>) => setDraft((latest) => ({ ...latest, ...part })),
    isFormOpen,
    openForm: () => setIsFormOpen(true),
    /** What was typed stands there when it is opened again. */
    closeForm: () => setIsFormOpen(false),
    addFestival: async () => {
      if (!draft.name.trim() || !draft.date) return news.fail('Festival name and date are required');
      news.clearError();
      const problem = await addRecord(FESTIVALS_PATH, load, {
        json: festivalBody(draft),
        isSame: ({ name }) => name === draft.name,
        refused: 'Could not add festival',
      });
      if (problem) return news.fail(problem);
      setDraft(EMPTY_FESTIVAL);
      setIsFormOpen(false);
    },
    isBusy: ({ id }: Festival) => isBusy(id),
    change: ({ id }: Festival, part: Partial<Festival>) =>
      run(id, async () => {
        const path = `${FESTIVALS_PATH}/${encodeURIComponent(id)}`;
        const answer = await request(path, { method: 'PATCH', json: part, ...REFUSAL });
        if (answer.ok) {
          load.change((festivals) => festivals.map((other) => (other.id === id ? { ...other, ...part } : other)));
          return;
        }
        const { data } = answer.isLost || answer.status !== null ? await load.reload() : {};
        const stored = data?.find((other) => other.id === id);
        const isDone =
          answer.isLost &&
          stored &&
          Object.entries(part).every(([key, value]) => stored[key as keyof Festival] === value);
        if (!isDone) news.fail(failureText(answer, 'Could not update'));
      }),
    remove: ({ id }: Festival) =>
      run(id, async () => {
        const { problem } = await deleteRecord(FESTIVALS_PATH, id, load, 'Could not delete');
        if (problem) news.fail(problem);
      }),
  };
}

export type Festivals = ReturnType<typeof useFestivals>;
