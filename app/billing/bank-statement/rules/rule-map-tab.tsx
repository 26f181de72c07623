import { Trash2 } from 'lucide-react';
import { sendToBank } from '#app/billing/bank-statement/bank-fetch.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { FailedLoad } from '#app/foundation/ui/failed-load.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Loading } from '#app/foundation/ui/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { KeywordForm } from './keyword-form.tsx';
import type { KeywordRule, Rules } from './use-rules.ts';

const KINDS = {
  vendor: {
    path: 'vendor-keywords',
    targetKey: 'vendorId',
    note: 'Add keywords found in transaction descriptions. When a debit transaction contains a keyword, it is automatically mapped to the vendor account.',
    title: 'Add Keyword → Vendor Rule',
    keyword: 'Keyword (e.g. OFFSET, PAPER MART, LAMINATION)',
    target: 'Select vendor…',
    empty: 'No vendor keywords yet',
    targets: 'the vendors',
  },
  employee: {
    path: 'user-keywords',
    targetKey: 'userId',
    note: "Add keywords for how an employee's name appears in bank narration (e.g. their name, a nickname, an account reference). When a debit transaction contains a keyword, it is automatically tagged as that person's salary payment for the transaction's month.",
    title: 'Add Keyword → Employee Rule',
    keyword: 'Keyword (e.g. GURPREET, LATA PAWAR)',
    target: 'Select employee…',
    empty: 'No employee keywords yet',
    targets: 'the employees',
  },
};

/** The words that lead a debit to a vendor, or to an employee as pay. */
export function RuleMapTab({ kind, targets, rules }: Rules['ofVendors'] | Rules['ofEmployees']) {
  const texts = KINDS[kind];
  const reload = () => {
    rules.reload();
    targets.reload();
  };
  const add = async (keyword: string, targetId: string) => {
    const json = { keyword, [texts.targetKey]: targetId };
    const answer = await sendToBank(texts.path, { json }, 'Could not add the rule.');
    if (answer.ok || answer.isLost) reload();
    return answer.ok;
  };
  return (
    <div className="flex flex-col gap-3">
      <Notice tone="info">{texts.note}</Notice>
      <KeywordForm
        title={texts.title}
        keywordPlaceholder={texts.keyword}
        targetPlaceholder={texts.target}
        targets={targets.data}
        onAdd={add}
      />
      <FailedLoad loads={{ 'the rules': rules, [texts.targets]: targets }} />
      {rules.isLoading && <Loading />}
      {rules.data && <RuleList rules={rules.data} path={texts.path} empty={texts.empty} onDeleted={reload} />}
    </div>
  );
}

type RuleListProps = { rules: readonly KeywordRule[]; path: string; empty: string; onDeleted: () => void };

function RuleList({ rules, path, empty, onDeleted }: RuleListProps) {
  const { run, isBusy } = useBusy();
  const remove = async (id: string) => {
    await sendToBank(`${path}/${encodeURIComponent(id)}`, { method: 'DELETE' }, 'Could not delete the rule.');
    // Someone else may have deleted it.
    onDeleted();
  };
  return (
    <section className="rounded-xl border border-slate-200 bg-white">
      <h2 className="px-4 py-3 font-semibold text-base phone:px-3">{`Active Rules (${rules.length})`}</h2>
      {rules.length === 0 && <p className="px-4 pb-6 text-center text-slate-500">{empty}</p>}
      <ul className="divide-y divide-slate-100">
        {rules.map(({ id, keyword, name }) => (
          <li key={id} className="flex items-center gap-3 px-4 py-1.5 phone:gap-2 phone:px-3">
            <code className="break-words rounded bg-slate-100 px-2 py-0.5 text-slate-800">{keyword}</code>
            <span aria-hidden>→</span>
            <span className="min-w-0 flex-1 break-words">{name}</span>
            <IconButton
              label={`Delete the rule ${keyword}`}
              aria-disabled={isBusy(id) || undefined}
              onClick={() => run(id, () => remove(id))}
            >
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
    </section>
  );
}
