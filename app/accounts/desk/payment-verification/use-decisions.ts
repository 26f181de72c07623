/*
 * Carries out decisions about debits, one by one or in bulk. Each remembers what the person sees,
 * sends the drafts on their way, and then queues its own write behind them. When its turn comes,
 * the debits are compared with the list, and only if they still stand is the decision sent.
 * Accepted answers change the list through `apply`. A bulk decision makes that comparison once for
 * all its debits and changes the screen once, after the last answer.
 */
import { openPromise } from '#app/foundation/service/open-promise.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { DecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { DECISIONS, type Decision } from './decisions.ts';
import { type Debit, debitName, type PaymentVerificationEntry } from './records.ts';
import type { Debits } from './use-debits.ts';
import { type DraftField, type Drafts, FIELDS } from './use-drafts.ts';
import type { Editing } from './use-editing.ts';
import type { WriteQueue } from './use-write-queue.ts';

export type Decisions = ReturnType<typeof useDecisions>;

const DECISION_KINDS = Object.keys(DECISIONS) as Decision[];

/**
 * Null stands for a debit whose turn ended without a request.
 */
type Sent = Answer<PaymentVerificationEntry> | null;

type DecisionParts = {
  debits: Debits;
  drafts: Drafts;
  queue: WriteQueue;
  editing: Editing;
  keep: DecidedRows<Debit>['keep'];
};

/**
 * Checks debits, reopens and verifies them: one, or all that are selected. What is typed goes first, and a debit of which
 * that was refused stays as it is.
 */
export function useDecisions({ debits, drafts, queue, editing, keep }: DecisionParts) {
  const { run, isBusy } = useBusy();

  // Verified debits leave this list for the history. Reopened ones lose their drafts first, so
  // that their boxes show what is stored.
  const apply = async (decision: Decision, ids: readonly string[], answers: readonly PaymentVerificationEntry[]) => {
    if (decision === 'recheck') return debits.moveToHistory(ids, answers);
    if (decision === 'uncheck') ids.forEach(drafts.dropAll);
    await debits.replace(answers);
  };

  /** Its payee has just been taken out, which may not be saved yet. */
  const isEmptied = ({ id, isChecked }: Debit) => !isChecked && drafts.read(id, 'payee')?.trim() === '';

  /** Finds out, once what is typed is saved, whether the debits are still as the person sees them now. */
  const watch = (seen: readonly Debit[]) => {
    // Must be called before the drafts are saved, since a saved draft is dropped and would no
    // longer count as typed.
    const isTyped = new Set(
      seen.flatMap(({ id }) => FIELDS.flatMap((field) => (drafts.read(id, field) === undefined ? [] : field + id))),
    );
    // A box with a draft is compared as empty on both sides. Otherwise the person's own save would
    // look like a colleague's change.
    const shown = (debit: Debit, field: DraftField, text = debit[field]) => (isTyped.has(field + debit.id) ? '' : text);
    const restsOn = (debit: Debit) => ({
      Amount: formatMoney(debit.amount),
      'Vendor/Expense': shown(debit, 'payee'),
      'Expense Month': shown(debit, 'month', debit.monthLabel),
      Note: shown(debit, 'note'),
    });
    return async () => (await checkRows(seen, debits.list, restsOn, debitName)).stand;
  };

  const decide = (decision: Decision, debit: Debit, question?: string) =>
    run(`${decision} ${debit.id}`, async () => {
      const { id } = debit;
      // Taken before the question, so a change made while it stands open is noticed too.
      const stands = watch([debit]);
      if (question && !(await askQuestion(question))) return;
      editing.saveDrafts(debit);
      // The emptied payee is still saved, but nothing is decided about a debit without one.
      if (isEmptied(debit)) return;
      await queue.add(id, decision, async (isHeldUp) => {
        if (isHeldUp || !(await stands())) return false;
        const answer = await debits.patch(id, decision, DECISIONS[decision].isDone);
        if (answer.ok) {
          const { outcome } = DECISIONS[decision];
          // Comes before `apply`, which takes a verified debit out of the list.
          if (outcome) keep(debit, outcome);
          await apply(decision, [id], [answer.body]);
        } else await debits.tellFailure(debit, answer, DECISIONS[decision].refused);
        return answer.ok;
      });
    });

  return {
    isBusy: ({ id }: Debit, decision: Decision) => queue.isBusy(id, decision),
    /** What would be typed now is no part of it. */
    isDeciding: ({ id }: Debit) => DECISION_KINDS.some((decision) => queue.isBusy(id, decision)),
    isBulkBusy: isBusy('bulk'),
    check: (debit: Debit) => decide('check', debit),
    verify: (debit: Debit) => decide('recheck', debit),
    undo: (debit: Debit) =>
      decide(
        'uncheck',
        debit,
        'Undo Checked for this entry? Vendor/Expense, Expense Month and Note will become editable again.',
      ),

    /** `onDone` is called after all are sent, whatever came of them. */
    decideMany: (decision: Decision, selected: readonly Debit[], onDone: () => void) =>
      run('bulk', async () => {
        const { isFor, refused: _, done, ...texts } = DECISIONS[decision];
        // Also settles the number in the question: those already decided so, or just emptied,
        // aren't counted.
        const decided = selected.filter((debit) => isFor(debit) && !isEmptied(debit));
        const ids = decided.map(({ id }) => id);
        // Nothing is sent and `onDone` isn't called, so the ticks stay.
        if (ids.length === 0) return;
        if ('bulkQuestion' in texts && !(await askQuestion(texts.bulkQuestion(ids.length)))) return;

        const stands = watch(decided);
        decided.forEach(editing.saveDrafts);
        const turns = ids.map(() => openPromise<void>());
        // Waits until every debit has had its turn, and so until the drafts queued before are
        // through, then checks all of them together. If they no longer stand, none is sent.
        const mayBeSent = Promise.all(turns.map(({ promise }) => promise)).then(stands);
        const sent = ids.map(
          (id, index) =>
            new Promise<Sent>((settle) => {
              const end = queue.add(id, decision, async (isHeldUp) => {
                // Comes first, even for a debit that is held up; the others would wait for its
                // turn forever.
                turns[index]?.resolve();
                if (!(await mayBeSent) || isHeldUp) return false;
                const answer = await debits.patch(id, decision, DECISIONS[decision].isDone);
                // Must come before the wait for `applied`, which itself waits for every `sent`.
                settle(answer);
                // They change on the screen together. Until then the entry's next write waits.
                await applied;
                return answer.ok;
              });
              // Settles those that returned without sending. After an answer it changes nothing,
              // as a promise settles once.
              end.then(() => settle(null));
            }),
        );
        // The queued writes above use this before its line, which works because they first wait
        // for `mayBeSent`.
        const applied = Promise.all(sent).then(async (answers) => {
          // Answers keep the order of `ids`, so the index still finds the right debit after
          // refused ones are left out.
          const accepted = answers.flatMap((answer, index) => (answer?.ok ? { id: ids[index] ?? '', ...answer } : []));
          await apply(
            decision,
            accepted.map(({ id }) => id),
            accepted.map(({ body }) => body),
          );
          return accepted;
        });
        const accepted = await applied;
        // Told already.
        if (!(await mayBeSent)) return;
        // Held-up debits count as well: with five decided and four accepted, the message says "1
        // of 5".
        const failed = ids.length - accepted.length;
        if (failed > 0) {
          showMessage(`${failed} of ${ids.length} entries could not be ${done}.`, { title: 'Payment Verification' });
          debits.list.reload();
        }
        onDone();
      }),
  };
}
