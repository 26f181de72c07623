/*
 * Shows the stored certificate templates as cards, with buttons to begin a new one, open one or
 * delete one. It keeps no state of its own: the list, the busy marks and the actions come from the
 * `templates` object, which is passed on whole to each card. A press leads to that object, and the
 * list it then loads comes back here as new cards.
 */
import { Plus, Trash2 } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { CertificateTemplate } from './records.ts';
import type { Templates } from './use-templates.ts';

/** Where every batch begins: with a stored template, or a new one. */
export function CertificateTemplateList({ templates }: { templates: Templates }) {
  // Error, loading and data are checked separately, so a retry notice can stand above cards that
  // are still held. The "No templates yet" text needs a loaded list of length 0; while `data` is
  // undefined, neither the text nor a card appears.
  const { load, startNew } = templates;
  return (
    <div className="flex flex-col items-start gap-4">
      <Button tone="primary" onClick={startNew}>
        <Plus className="size-4" aria-hidden /> New Certificate Template
      </Button>
      {load.error && (
        <RetryNotice busy={load.isReloading} onRetry={load.reload} className="w-full">
          Could not load templates
        </RetryNotice>
      )}
      {load.isLoading && <LoadingLine>Loading templates…</LoadingLine>}
      {load.data?.length === 0 && <p className="text-slate-500">No templates yet — create one to get started.</p>}
      <ul className="grid w-full gap-3 desk:grid-cols-2 xl:grid-cols-3">
        {load.data?.map((template) => (
          <TemplateCard key={template.id} template={template} templates={templates} />
        ))}
      </ul>
    </div>
  );
}

/**
 * "Use for a batch" and "Edit" do the same: both open the template by its id.
 */
function TemplateCard({ template, templates }: { template: CertificateTemplate; templates: Templates }) {
  const { id, name, widthIn, heightIn, dpi, fields } = template;
  // Opening and deleting both run under the template's id, so either one makes this card busy and
  // leaves the others usable.
  const isBusy = templates.isBusy(id);
  const card = useRestWhileSending<HTMLLIElement>(isBusy);
  return (
    <li ref={card} className="flex min-w-0 flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div className="flex-1">
        <h2 className="break-words font-semibold">{name}</h2>
        <p className="text-slate-500">
          {formatNumber(widthIn)}×{formatNumber(heightIn)}in · {dpi} DPI · {fields.length} field(s)
        </p>
      </div>
      <div className="flex items-center gap-2">
        <Button small tone="primary" busy={isBusy} onClick={() => templates.open(id)}>
          Use for a batch
        </Button>
        <Button small onClick={() => templates.open(id)}>
          Edit
        </Button>
        <IconButton label={`Delete ${name}`} className="ml-auto" onClick={() => templates.remove(template)}>
          <Trash2 className="size-4" aria-hidden />
        </IconButton>
      </div>
    </li>
  );
}
