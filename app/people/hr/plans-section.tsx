/*
 * Lists the sales incentive plans and lets the user add and delete them. The plans come loaded
 * from the parent, and this section keeps just the draft of a new one, as text. Adding turns the
 * draft into numbers and sends it, and deleting asks first; both are given the same reload and
 * error handler, so the shown list comes from the service and isn't patched by hand. The same rows
 * are drawn as a list on phones and as a table elsewhere.
 */
import { Plus, Target } from 'lucide-react';
import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BinButton } from '#app/people/employees/bin-button.tsx';
import type { IncentivePlan } from '#app/people/employees/records.ts';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import { useAddition } from '#app/people/employees/use-addition.ts';
import { FoldingSection } from './folding-section.tsx';

/**
 * Both the starting draft and the measure of an untouched one: the leave guard compares with it,
 * and setting it again after an addition ends the warning.
 */
const EMPTY = { label: '', monthlyTarget: '', incentivePct: '' };

/**
 * Takes the whole load and not just the rows, because reload and the failed state are needed too.
 */
type PlansSectionProps = { plans: ServiceLoad<IncentivePlan[]>; onError: OnError };

const TITLE = 'Sales Incentive Plans';

/** What sellers can earn beside their salary. */
export function PlansSection({ plans, onError }: PlansSectionProps) {
  // The amounts stay text while they are typed, so an empty box can be told from a zero.
  const [draft, setDraft] = useState(EMPTY);
  useLeaveGuard(isChanged(EMPTY, draft), "The new incentive plan hasn't been added yet.");
  const { run, isBusy } = useBusy();
  const isPhone = usePhoneLayout();
  // Undefined until plans have loaded, which is not the same as an empty list.
  const list = plans.data;
  // Spaces alone don't count as filled in, but a "0" does. The button and add both go by this
  // test.
  const isComplete = Object.values(draft).every((text) => text.trim() !== '');
  // What adding and deleting share, so both report under the same title and refresh the same list.
  const around = { reload: plans.reload, onError, what: TITLE };
  // The plan's name alone tells whether a new plan is begun; an amount typed first doesn't count.
  const addPlan = useAddition('/hr/incentive-plans', {
    list: plans,
    isBegun: draft.label !== '',
    ...around,
  });

  const add = async () => {
    if (!isComplete) return;
    // Commas are taken out before the conversion: "1,00,000" becomes 100000, while Number would
    // make NaN of it as it stands. The percentage is sent as typed, so "2" goes as 2 and not as
    // 0.02.
    const json = {
      label: draft.label.trim(),
      monthlyTarget: Number(draft.monthlyTarget.replaceAll(',', '')),
      incentivePct: Number(draft.incentivePct.replaceAll(',', '')),
    };
    // The draft is emptied only after a success. Otherwise the typed text stays in the boxes and
    // can be sent again.
    if (await addPlan(json)) setDraft(EMPTY);
  };
  // Waits for the answer to the question before marking the plan as busy, so saying no leaves
  // everything as it was.
  const remove = async ({ id }: IncentivePlan) => {
    const question = 'Delete this plan? Any employee currently on it will just have it unassigned.';
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    // Looks for the id in freshly loaded plans, so a deletion whose answer got lost can still be
    // recognised as done.
    const wasDone = async () => hasGone(await plans.reload(), id);
    await run(id, async () => {
      const answer = await request(`/hr/incentive-plans/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone });
      await settleChange(answer, around);
    });
  };
  // Shared by the phone list and the table, so both delete in the same way. The busy mark goes by
  // the plan's id, and the other bins stay usable meanwhile.
  const bin = (plan: IncentivePlan) => (
    <BinButton label={`Delete ${plan.label}`} busy={isBusy(plan.id)} onClick={() => remove(plan)} />
  );

  // What is drawn depends on the load. Before the plans are there, neither the rows nor the form
  // for a new one appear; an empty list brings the notice and the form; with plans, either the
  // phone list or the table stands above the form. The summary joins the names, as in "Plan A,
  // Plan B", and is empty text while nothing has loaded.
  return (
    <FoldingSection glyph={Target} title={TITLE} summary={(list ?? []).map(({ label }) => label).join(', ')}>
      <FailedLoad loads={{ 'the plans': plans }} />
      {list?.length === 0 && (
        <Notice tone="warning">
          No plans set up yet — add one below, then assign it to employees on their Master Record.
        </Notice>
      )}
      {list && list.length > 0 && isPhone && (
        <ul className="divide-y divide-slate-100">
          {list.map((plan) => (
            <li key={plan.id} className="flex items-center gap-2 py-1">
              <span className="min-w-0 flex-1">
                <b>{plan.label}</b> Target {formatMoney(plan.monthlyTarget, 'none')} · {plan.incentivePct}% of actual
                sales that month
              </span>
              {bin(plan)}
            </li>
          ))}
        </ul>
      )}
      {list && list.length > 0 && !isPhone && (
        <table className="data-table">
          <thead>
            <tr>
              <th>Plan</th>
              <th className="amount">Monthly Target</th>
              <th>Incentive %</th>
              <th aria-label="Delete" />
            </tr>
          </thead>
          <tbody>
            {list.map((plan) => (
              <tr key={plan.id}>
                <td className="font-medium">{plan.label}</td>
                <td className="amount">{formatMoney(plan.monthlyTarget, 'none')}</td>
                <td>{plan.incentivePct}% of actual sales that month</td>
                <td className="w-10">{bin(plan)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
      {list && (
        <Form onSubmit={add} className="grid grid-cols-[2fr_1fr_1fr_auto] gap-2 phone:grid-cols-1">
          <input
            aria-label="Plan name"
            className="field-box"
            placeholder="Plan name, e.g. Plan A"
            value={draft.label}
            onChange={({ target }) => setDraft({ ...draft, label: target.value })}
          />
          <NumberInput
            aria-label="Monthly target (₹)"
            className="field-box"
            placeholder="Monthly target (₹)"
            value={draft.monthlyTarget}
            onChange={(_, monthlyTarget) => setDraft({ ...draft, monthlyTarget })}
          />
          <NumberInput
            aria-label="Incentive % of sales"
            className="field-box"
            placeholder="Incentive % of sales"
            value={draft.incentivePct}
            onChange={(_, incentivePct) => setDraft({ ...draft, incentivePct })}
          />
          <Button type="submit" disabled={!isComplete}>
            <Plus className="size-4" aria-hidden /> Add Plan
          </Button>
        </Form>
      )}
      <p className="text-slate-600 text-xs">
        The incentive % always applies to the employee's actual sales that month, not the target — so it naturally
        scales down if they fall short instead of paying nothing. The target is just used to flag "target achieved" on
        their salary breakdown.
      </p>
    </FoldingSection>
  );
}
