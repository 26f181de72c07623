/*
 * Shows the catalogue of business rules grouped by module, and lets the user add, edit, delete or
 * load the default ones. Everything on the page is drawn from one loaded list. No change is
 * patched into that list: it is sent to the service and appears through a reload, with a toast to
 * tell how it went. One dialog serves both adding and editing, depending on the subject it is
 * opened with.
 */
import { Plus, Settings, Shield } from 'lucide-react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { type BusinessRule, groupByModule } from './records.ts';
import { RuleModuleGroup } from './rule-module-group.tsx';
import { useToast } from './use-toast.ts';

/**
 * Imported dynamically, so the dialog's code is loaded apart from the page's.
 */
const RuleDialog = late(async () => (await import('./rule-dialog.tsx')).RuleDialog);

const PATH = '/business-rules';

export default function BusinessRulesPage() {
  return (
    <DashboardShell>
      <BusinessRules />
    </DashboardShell>
  );
}

function BusinessRules() {
  const load = useServiceData<BusinessRule[], BusinessRule[]>(PATH, { accept: asList, on401: 'refuse' });
  // Runs are told apart by key: a rule's id for its deletion, "seed" for the defaults. The module
  // groups receive isBusy as it is, so they have to ask with the rule's id.
  const { run, isBusy } = useLongRuns('business rules');
  const toast = useToast();
  // The subject has three states: undefined is closed, null adds a rule, and a rule edits it. The
  // check further down therefore compares with undefined; a plain truth test would never open the
  // dialog for adding.
  const dialog = useOpenDialog<BusinessRule | null>();
  const rules = load.data;

  const remove = (rule: BusinessRule) =>
    run(rule.id, async () => {
      const question = `Delete rule "${rule.ruleCode} — ${rule.title}"?`;
      if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
      // Settles whether the deletion took place by reading the list anew and looking for the id.
      const wasDone = async () => hasGone(await load.reload(), rule.id);
      const path = `${PATH}/${encodeURIComponent(rule.id)}`;
      const answer = await request(path, { method: 'DELETE', on401: 'refuse', wasDone });
      if (answer.ok) toast.show(rule.ruleCode, 'Rule deleted', true);
      else toast.show(rule.ruleCode, failureText(answer, 'Delete failed', 'Delete failed'), false);
      // A null status means that the service was out of reach, so another read is skipped. A
      // refusal with a status still reloads, since the rule may have changed or gone in the
      // meantime.
      if (answer.ok || answer.status !== null) await load.reload();
    });

  const seed = () =>
    run('seed', async () => {
      const what = 'Default business rules';
      const answer = await request<{ created?: number; skipped?: number } | null>(`${PATH}/seed`, {
        method: 'POST',
        on401: 'refuse',
        // Any rule at all counts as proof, because the button is offered only while the catalogue
        // is empty.
        wasDone: async () => Boolean((await load.reload()).data?.length),
      });
      if (!answer.ok) {
        toast.show(what, failureText(answer, 'Seed failed', 'Seed failed'), false);
        return;
      }
      // The catalogue was empty before.
      const { data } = await load.reload();
      // A null body, or one without counts, falls back on the reloaded list: 14 rules there read
      // "Seeded 14 rules (0 already existed)". If there is no list either, the count is 0.
      const { created = data?.length ?? 0, skipped = 0 } = answer.body ?? {};
      toast.show(what, `Seeded ${created} rules (${skipped} already existed)`, true);
    });

  // Until a load succeeds `rules` is undefined, not empty. Comparing its length with 0 keeps the
  // seed button and the "No rules yet" text away while loading or after a failed first load.
  return (
    <div className="flex flex-col gap-4 p-4 phone:p-3">
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div className="flex min-w-0 items-center gap-3">
          <Shield className="size-8 shrink-0 text-brand phone:size-6" aria-hidden />
          <div>
            <h1 className="font-semibold text-xl">Business Rules</h1>
            <p className="text-slate-500">All fixed process rules that protect your ERP</p>
          </div>
        </div>
        <div className="flex flex-wrap gap-2">
          {rules?.length === 0 && (
            <Button busy={isBusy('seed')} onClick={seed}>
              <Settings className="size-4" aria-hidden /> Load Default Rules
            </Button>
          )}
          <Button tone="primary" onClick={() => dialog.open(null)}>
            <Plus className="size-4" aria-hidden /> Add Rule
          </Button>
        </div>
      </header>
      {toast.shown && (
        <div className="layer-problem-bar fixed top-19 right-4 max-w-sm shadow-lg phone:top-[calc(var(--top-bar)+0.5rem)]">
          <Notice tone={toast.shown.isGood ? 'success' : 'error'}>{toast.shown.text}</Notice>
        </div>
      )}
      {load.error && (
        <RetryNotice busy={load.isReloading} onRetry={load.reload}>
          Failed to load rules
        </RetryNotice>
      )}
      {load.isLoading && <Loading />}
      {rules && <Figures rules={rules} />}
      {rules?.length === 0 && (
        <div className="flex flex-col items-center gap-2 py-16 text-center text-slate-500">
          <Shield className="size-10" aria-hidden />
          <p className="font-medium text-slate-700">No rules yet</p>
          <p>Click "Load Default Rules" to add the 14 built-in rules, or add your own.</p>
        </div>
      )}
      {groupByModule(rules ?? []).map(([module, members]) => (
        <RuleModuleGroup
          key={module}
          module={module}
          rules={members}
          isDeleting={isBusy}
          onEdit={dialog.open}
          onDelete={remove}
        />
      ))}
      {rules && rules.length > 0 && (
        <footer className="text-center text-slate-500 text-xs">
          {rules.length} rules · All CRITICAL and HIGH rules are automatically tested on every git push
        </footer>
      )}
      {dialog.subject !== undefined && (
        <RuleDialog
          rule={dialog.subject}
          onClose={dialog.close}
          onSaved={async (text) => {
            // Reloading comes first, so that the list already has the saved rule when the dialog
            // closes over it.
            await load.reload();
            dialog.close();
            toast.show('', text, true);
          }}
          reload={load.reload}
        />
      )}
    </div>
  );
}

/**
 * The total includes inactive rules, the severities count only active ones. With 10 rules of which
 * 2 are inactive, the three add up to 8 at most; an active rule of some other severity is in the
 * total alone.
 */
function Figures({ rules }: { rules: readonly BusinessRule[] }) {
  const active = (severity: string) => rules.filter((rule) => rule.active && rule.severity === severity).length;
  const figures = [
    { label: 'Total Rules', count: rules.length, look: 'text-slate-900' },
    { label: 'Critical', count: active('CRITICAL'), look: 'text-red-700' },
    { label: 'High', count: active('HIGH'), look: 'text-amber-800' },
    { label: 'Medium', count: active('MEDIUM'), look: 'text-sky-800' },
  ];
  return (
    <dl className="grid grid-cols-4 gap-3 phone:grid-cols-2">
      {figures.map(({ label, count, look }) => (
        <div key={label} className="flex flex-col-reverse rounded-xl border border-slate-200 bg-white px-4 py-3">
          <dt className="text-slate-500 text-xs">{label}</dt>
          <dd className={`font-semibold text-2xl ${look}`}>{count}</dd>
        </div>
      ))}
    </dl>
  );
}
