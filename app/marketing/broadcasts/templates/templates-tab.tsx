/*
 * Lists the message templates beside the form that adds one, and deletes them on request. Both the
 * form and a deletion end by reloading the marketing data, and the list is drawn from what that
 * brings rather than changed by hand. A deletion first asks, then runs under the id of its
 * template, so only that template's button shows as busy.
 */
import { Trash2 } from 'lucide-react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { actionFailure, LIST_TELLS } from '#app/marketing/broadcasts/action-failure.ts';
import { FirstLoad } from '#app/marketing/broadcasts/first-load.tsx';
import { ENTRY_BESIDE_LIST } from '#app/marketing/broadcasts/folding-section.tsx';
import type { MarketingTemplate } from '#app/marketing/broadcasts/records.ts';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { TemplateForm } from './template-form.tsx';

/**
 * Two reloads are at work here: the one of the templates loads just their list, while the other
 * loads everything the marketing page shows.
 */
export function TemplatesTab({ marketing: { templates, reload } }: { marketing: Marketing }) {
  // Tells of deletions and stands above the list. The form has an outcome of its own, so a failed
  // save and a failed deletion don't replace each other.
  const outcome = useOutcome();
  const { run, isBusy } = useBusy();

  const remove = async ({ id, name }: MarketingTemplate) => {
    // The question comes before the run, so the button isn't busy while it is open, and a "no"
    // leaves the earlier notice standing.
    if (!(await askQuestion(`Delete template "${name}"?`, { yes: 'Delete', danger: true }))) return;
    // The id is the key that isBusy is asked for below.
    await run(id, async () => {
      outcome.clear();
      const answer = await request(`/marketing/templates/${encodeURIComponent(id)}`, {
        method: 'DELETE',
        on401: 'refuse',
        // Lets the request find out whether the deletion took place after all: the list is loaded
        // afresh and searched for the id, as the list on the screen may be older than the
        // deletion.
        wasDone: async () => hasGone(await templates.reload(), id),
      });
      if (answer.ok) outcome.succeed(`Deleted template "${name}".`);
      else outcome.fail(actionFailure(answer, 'Delete', LIST_TELLS), `Template "${name}"`);
      // Runs after a failure as well, since the list may be out of date then. It is awaited inside
      // the run, which keeps the button busy until the loads have ended.
      await reload();
    });
  };

  return (
    <FirstLoad of={[templates]}>
      <div className={ENTRY_BESIDE_LIST}>
        <TemplateForm templates={templates} reload={reload} />
        <div className="flex min-w-0 flex-col gap-3">
          {outcome.notice}
          <FailedLoad loads={{ 'the templates': templates }} />
          <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(20rem,100%),1fr))] gap-3 phone:grid-cols-1">
            {templates.data?.map((template) => (
              <li
                key={template.id}
                className="flex min-w-0 flex-col gap-2 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
              >
                <div className="flex items-start justify-between gap-2">
                  <div className="min-w-0">
                    <h3 className="break-words font-semibold">{template.name}</h3>
                    <p className="break-words text-slate-500">{template.aisensyCampaignName}</p>
                  </div>
                  <Badge tone="blue">{template.templateType}</Badge>
                </div>
                <p className="whitespace-pre-line break-words text-slate-600">{template.body}</p>
                <Button
                  small
                  className="mt-auto self-start text-red-700!"
                  busy={isBusy(template.id)}
                  onClick={() => remove(template)}
                >
                  <Trash2 className="size-3.5" aria-hidden /> Delete
                </Button>
              </li>
            ))}
          </ul>
        </div>
      </div>
    </FirstLoad>
  );
}
