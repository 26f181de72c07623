/*
 * Manages the expense categories and the keywords that lead debits to them. The list belongs to
 * the caller: after a change it is loaded again instead of being edited here. The two forms
 * collect the input and pass it to `add`, which sends it, tells of a refusal and returns whether
 * it worked, so that a form knows if it may empty itself. Deleting runs separately, in the cards.
 */
import { X } from 'lucide-react';
import { useState } from 'react';
import { askBank, sendToBank, tellRefusal } from '#app/billing/bank-statement/bank-fetch.ts';
import type { SentOnce } from '#app/foundation/service/send-once.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { KeywordForm } from './keyword-form.tsx';
import { isSameWord, type Rules } from './use-rules.ts';

type Categories = Rules['categories'];
/**
 * `NonNullable` takes away the undefined that `data` has before the list is there.
 */
type Category = NonNullable<Categories['data']>[number];

type Rule = { id: string; keyword: string; categoryId: string };

/**
 * Flattens the keywords nested in the categories: "c1" with two keywords and "c2" with none give
 * two rules, both with the `categoryId` "c1". A sent rule can then be looked for in one plain
 * list.
 */
const rulesOf = (categories: readonly Category[]): Rule[] =>
  categories.flatMap(({ id: categoryId, keywords }) => keywords.map((rule) => ({ ...rule, categoryId })));

/** The categories of expenses, and the words that lead a debit to each. */
export function ExpenseMapTab({ categories }: { categories: Categories }) {
  const { run, isBusy } = useBusy();
  const sendCategory = useSendNew<Category, { name: string }>({
    list: categories,
    // What was sent has no id yet, so a listed category is recognised by its name.
    isSent: ({ name }, sent) => isSameWord(name, sent.name),
  });
  const sendRule = useSendNew<Rule, Omit<Rule, 'id'>>({
    list: listIn(categories, rulesOf),
    // The category counts as well, since the same keyword under another category is a different
    // rule.
    isSent: ({ keyword, categoryId }, sent) => categoryId === sent.categoryId && isSameWord(keyword, sent.keyword),
  });
  /** Adds one thing at a time, a category or a rule. */
  const add = async (what: 'category' | 'rule', send: () => Promise<SentOnce<unknown, object>>) => {
    // Carries the outcome out of the callback. It stays false if the callback isn't run or fails
    // early, and the form then keeps its text.
    let isAdded = false;
    await run(what, async () => {
      const answer = await send();
      isAdded = answer.ok;
      if (!answer.ok) await tellRefusal(answer, `Could not add the ${what}.`);
      // An answer marked `arrived` or `isLost` reloads the list as well, while a plain refusal
      // leaves it alone. The reload isn't awaited, so a form can empty before the new entry shows.
      if (answer.ok || answer.arrived || answer.isLost) categories.reload();
    });
    return isAdded;
  };
  // Each form is held while the other one is sending.
  return (
    <div className="flex flex-col gap-3">
      <Notice tone="info">
        Create expense categories and add keywords. Debit transactions matching a keyword are auto-posted to that
        category.
      </Notice>
      <CategoryForm
        isHeld={isBusy('rule')}
        onAdd={(name) =>
          add('category', () => sendCategory({ name }, () => askBank('expense-categories', { json: { name } })))
        }
      />
      <KeywordForm
        title="Add Keyword → Category Rule"
        keywordPlaceholder="Keyword (e.g. GOOGLE, SWIGGY, NAUKRI)"
        targetPlaceholder="Select category…"
        targets={categories.data}
        isHeld={isBusy('category')}
        onAdd={(keyword, categoryId) => {
          // The same object is sent and compared with the list, so the two can't drift apart.
          const json = { keyword, categoryId };
          return add('rule', () => sendRule(json, () => askBank('expense-keywords', { json })));
        }}
      />
      <FailedLoad loads={{ 'the expense categories': categories }} />
      {categories.isLoading && <Loading />}
      {categories.data && <CategoryCards categories={categories.data} reload={categories.reload} />}
    </div>
  );
}

/**
 * `onAdd` resolves to true only if the category was added.
 */
type CategoryFormProps = { isHeld: boolean; onAdd: (name: string) => Promise<boolean> };

function CategoryForm({ isHeld, onAdd }: CategoryFormProps) {
  const [name, setName] = useState('');
  // A name made of spaces counts as empty.
  const isComplete = name.trim() !== '';
  const add = async () => {
    // The checks come before the call, so nothing is sent for an incomplete name or a held form.
    // What is sent is trimmed, and the typed text is cleared only after success.
    if (isComplete && !isHeld && (await onAdd(name.trim()))) setName('');
  };
  return (
    <Form
      aria-label="Add Expense Category"
      onSubmit={add}
      className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <h2 className="mb-2 font-semibold text-base">Add Expense Category</h2>
      <div className="flex gap-2">
        <input
          aria-label="Category name"
          autoComplete="off"
          className="field-box min-w-0 flex-1"
          placeholder="e.g. Logistics, Software & SaaS, Advertising"
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
        <Button type="submit" tone="primary" disabled={!isComplete || isHeld}>
          Add
        </Button>
      </div>
    </Form>
  );
}

type CategoryCardsProps = { categories: readonly Category[]; reload: Categories['reload'] };

function CategoryCards({ categories, reload }: CategoryCardsProps) {
  // Busy by the id of a rule, so only the button of the keyword being deleted shows as disabled.
  const { run, isBusy } = useBusy();
  const remove = async ({ id, keyword }: Category['keywords'][number]) => {
    const path = `expense-keywords/${encodeURIComponent(id)}`;
    // Loads the list again and is true once no category has the rule's id. If the reload brings no
    // data, the result is undefined and so doesn't confirm the deletion.
    const wasDone = async () =>
      (await reload()).data?.every(({ keywords }) => keywords.every((rule) => rule.id !== id));
    await sendToBank(path, { method: 'DELETE', wasDone }, 'Could not delete the rule.', `Keyword ${keyword}`);
    // Someone else may have deleted it.
    await reload();
  };
  // Means a list that came back empty; the parent mounts the cards only once `data` is there.
  if (categories.length === 0) return <p className="py-12 text-center text-slate-500">No expense categories yet</p>;
  return (
    <ul className="grid grid-cols-2 gap-3 phone:grid-cols-1 phone:gap-2">
      {categories.map(({ id, name, keywords }) => (
        <li key={id} className="min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3">
          <div className="flex items-baseline justify-between gap-2">
            <h3 className="min-w-0 break-words font-semibold">{name}</h3>
            <span className="shrink-0 text-slate-500 text-xs">{`${keywords.length} keywords`}</span>
          </div>
          {keywords.length === 0 && <p className="text-slate-500">No keywords yet</p>}
          <ul className="mt-1 flex flex-wrap gap-1.5">
            {keywords.map((rule) => (
              <li key={rule.id} className="flex min-w-0 items-center rounded-lg bg-slate-100 pl-2 text-slate-800">
                <code className="min-w-0 break-words">{rule.keyword}</code>
                <IconButton
                  label={`Delete the keyword ${rule.keyword}`}
                  aria-disabled={isBusy(rule.id) || undefined}
                  onClick={() => run(rule.id, () => remove(rule))}
                >
                  <X className="size-3.5" aria-hidden />
                </IconButton>
              </li>
            ))}
          </ul>
        </li>
      ))}
    </ul>
  );
}
