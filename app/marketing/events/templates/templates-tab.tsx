/*
 * Lists the flyer templates of one occasion as cards and swaps the list for the editor when one is
 * opened or begun. The chosen occasion sets the address that the list is loaded from, and the same
 * loaded list is handed to the editor, which reloads it after saving. A pressed card first fetches
 * its template by id, and only an answer with a list of fields opens the editor.
 */
import { LoaderCircle, Plus } from 'lucide-react';
import { useState } from 'react';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ListOrForm } from '#app/foundation/ui/lists/list-or-form.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { watchWaiting } from '#app/foundation/ui/page/gone-on.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import { type FlyerTemplate, OCCASION_TYPES, type OccasionType } from '#app/marketing/events/records.ts';
import { REFUSAL } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { readFlyerFields } from './flyer-fields.ts';
import { TEMPLATES_PATH } from './save-template.ts';

/**
 * Loaded by a dynamic import, so the editor's code isn't needed to show the list. A static import
 * of that module here would undo this; the path therefore comes from save-template.ts.
 */
const TemplateEditor = late(async () => (await import('./template-editor.tsx')).TemplateEditor);

/**
 * Tabs go by id where the occasions have value.
 */
const OCCASIONS = OCCASION_TYPES.map(({ value, label }) => ({ id: value, label }));

/**
 * Used for the cards as well as for an opened template, so the number of fields on a card is
 * counted after entries that aren't records are dropped.
 */
const readTemplate = (template: FlyerTemplate) => readPlain(template, { fields: readFlyerFields });
const readTemplates = (templates: FlyerTemplate[]) => asList(templates).map(readTemplate);

/** The flyers of each occasion, and the editor in which they are drawn. */
export function TemplatesTab({ isOpen, news }: { isOpen: boolean; news: News }) {
  // Also the occasion a new template gets, as the editor receives it from here.
  const [occasion, setOccasion] = useState<OccasionType>('BIRTHDAY');
  const templates = useServiceData<FlyerTemplate[]>(`${TEMPLATES_PATH}?occasionType=${occasion}`, {
    ...REFUSAL,
    enabled: isOpen,
    accept: readTemplates,
  });
  // Holds three states: undefined while closed, null for a new template, and otherwise the one
  // being edited. The check below must therefore be against undefined, since a plain truth test
  // would never open a new one.
  const editor = useOpenDialog<FlyerTemplate | null>();
  // Work is marked by template id, so the spinner shows on the pressed card and not on the others.
  const { run, isBusy } = useBusy();
  // Stands in the button and, in small letters, in the line for an empty list.
  const label = OCCASION_TYPES.find(({ value }) => value === occasion)?.label ?? '';

  const openTemplate = ({ id }: FlyerTemplate) =>
    run(id, async () => {
      // Has to begin before the request, so that it can tell afterwards whether the person has
      // moved on meanwhile.
      const isAwaited = watchWaiting();
      const answer = await request<FlyerTemplate | null>(`${TEMPLATES_PATH}/${encodeURIComponent(id)}`, REFUSAL);
      // Who has gone on to something else keeps that.
      if (!isAwaited()) return;
      // The list of fields is checked in the raw answer, because readFlyerFields also takes null
      // and undefined and would hide that it was missing. Opened like that, the template could be
      // saved without its fields.
      if (answer.ok && Array.isArray(answer.body?.fields)) return editor.open(readTemplate(answer.body));
      // Reached in two cases: a refused or failed request, which may bring its own words, and an
      // answer without usable fields, which has none.
      news.fail(answer.ok ? NOT_READ : failureText(answer, NOT_READ));
      // It may have gone.
      templates.reload();
    });

  return (
    <ListOrForm
      form={
        editor.subject !== undefined && (
          <TemplateEditor
            template={editor.subject}
            occasion={occasion}
            templates={templates}
            news={news}
            onClose={editor.close}
          />
        )
      }
    >
      <Tabs label="Occasion" small tabs={OCCASIONS} active={occasion} onChange={setOccasion}>
        <Button className="self-start" onClick={() => editor.open(null)}>
          <Plus className="size-4" aria-hidden /> New {label} template
        </Button>
        {templates.isLoading && <Loading />}
        <LoadProblem loads={[[templates, 'Could not load templates']]} />
        {templates.data?.length === 0 && (
          <p className="text-slate-500">No {label.toLowerCase()} flyer templates yet.</p>
        )}
        <ul className="grid grid-cols-4 gap-3 phone:grid-cols-2">
          {templates.data?.map((template) => (
            <li key={template.id}>
              <button
                type="button"
                aria-busy={isBusy(template.id) || undefined}
                onClick={() => openTemplate(template)}
                className="relative flex size-full flex-col items-start rounded-xl border border-slate-200 bg-white p-3 text-left hover:bg-slate-50"
              >
                <span className="max-w-full font-medium">{template.name}</span>
                <span className="text-slate-500 text-xs">
                  {template.fields.length} field(s){!template.isActive && ' · inactive'}
                </span>
                {isBusy(template.id) && (
                  <LoaderCircle className="absolute right-3 bottom-3 size-4 animate-spin text-slate-500" aria-hidden />
                )}
              </button>
            </li>
          ))}
        </ul>
      </Tabs>
    </ListOrForm>
  );
}

/**
 * Can stand below its use, since it is read only when a card is pressed, long after the module has
 * run.
 */
const NOT_READ = 'Could not load template';
