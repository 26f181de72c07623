/*
 * Shows, adds and deletes the keyword rules of one kind, with the same code for vendors and
 * employees: `kind` picks the texts, the path and the name of the id field from one table. A new
 * rule goes from the form through `add` to the service, a deletion goes through `RuleList`.
 * Neither edits the shown list by hand; both ask for the rules and their targets again and show
 * what comes back.
 */
import { Trash2 } from 'lucide-react';
import { askBank, sendToBank, tellRefusal } from '#app/billing/bank-statement/bank-fetch.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { KeywordForm } from './keyword-form.tsx';
import { isSameWord, type KeywordRule, type Rules } from './use-rules.ts';

/**
 * The keys must match the `kind` values that `useRules` gives out. `path` serves both for adding
 * and, with an id behind it, for deleting. `targetKey` is the JSON field that carries the id of
 * the chosen target, and `targets` names that list when it fails to load.
 */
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
  // Settles when both lists have been asked for again. `add` doesn't wait for that, `remove` does.
  const reload = () => Promise.all([rules.reload(), targets.reload()]);
  const sendNew = useSendNew<KeywordRule, Omit<KeywordRule, 'id'>>({
    list: rules,
    // A rule that is being sent has no id yet, so it is recognised by its target's name and its
    // keyword in either case: "Offset" matches a listed "OFFSET" of the same vendor.
    isSent: (rule, { keyword, name }) => rule.name === name && isSameWord(rule.keyword, keyword),
  });
  // The returned boolean decides whether the form empties its boxes, so it must be true only for a
  // rule that was accepted.
  const add = async (keyword: string, targetId: string) => {
    // The computed key gives { keyword, vendorId } for a vendor and { keyword, userId } for an
    // employee.
    const json = { keyword, [texts.targetKey]: targetId };
    // Listed rules carry the name of their target and not its id, so the name is looked up for the
    // comparison in `isSent`. It is '' when the id isn't among the loaded targets.
    const target = targets.data?.find(({ id }) => id === targetId)?.name ?? '';
    const answer = await sendNew({ keyword, name: target }, () => askBank(texts.path, { json }));
    if (!answer.ok) await tellRefusal(answer, 'Could not add the rule.');
    // A failed answer marked `arrived` or `isLost` reloads too, because the list on the page may
    // then be behind the service.
    if (answer.ok || answer.arrived || answer.isLost) reload();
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
      {rules.data && <RuleList rules={rules} path={texts.path} empty={texts.empty} onDeleted={reload} />}
    </div>
  );
}

/**
 * `path` comes without an id; `remove` appends the id of the rule.
 */
type RuleListProps = {
  rules: ServiceLoad<KeywordRule[]>;
  path: string;
  empty: string;
  onDeleted: () => Promise<unknown>;
};

function RuleList({ rules: { data: rules = [], reload }, path, empty, onDeleted }: RuleListProps) {
  // Busy states are kept by rule id, so a running deletion marks its own row and no other.
  const { run, isBusy } = useBusy();
  const remove = async ({ id, keyword }: KeywordRule) => {
    // Judges by a freshly loaded list and not by the one on the page, which would still hold the
    // rule.
    const wasDone = async () => hasGone(await reload(), id);
    // The encoding keeps an id within one part of the path: "a/b" becomes "a%2Fb".
    const rulePath = `${path}/${encodeURIComponent(id)}`;
    await sendToBank(rulePath, { method: 'DELETE', wasDone }, 'Could not delete the rule.', `Keyword ${keyword}`);
    // Someone else may have deleted it.
    await onDeleted();
  };
  return (
    <section className="rounded-xl border border-slate-200 bg-white">
      <h2 className="px-4 py-3 font-semibold text-base phone:px-3">{`Active Rules (${rules.length})`}</h2>
      {rules.length === 0 && <p className="px-4 pb-6 text-center text-slate-500">{empty}</p>}
      <ul className="divide-y divide-slate-100">
        {rules.map((rule) => (
          <li key={rule.id} className="flex items-center gap-3 px-4 py-1.5 phone:gap-2 phone:px-3">
            <code className="break-words rounded bg-slate-100 px-2 py-0.5 text-slate-800">{rule.keyword}</code>
            <span aria-hidden>→</span>
            <span className="min-w-0 flex-1 break-words">{rule.name}</span>
            <IconButton
              label={`Delete the rule ${rule.keyword}`}
              aria-disabled={isBusy(rule.id) || undefined}
              onClick={() => run(rule.id, () => remove(rule))}
            >
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
    </section>
  );
}
