/*
 * Loads the minimum order quantities, keeps the rule that is being typed, and saves or deletes
 * rules. A save goes through `sendValue`, which is told the minimum known so far, the new one and
 * how to find the stored one, with `sendChoice` making the request. After a success the loaded
 * list is changed by product, or read again when the answer holds no rule. A failed save puts its
 * text in the form, and a failed delete goes to `showFailure`.
 */
import { useState } from 'react';
import type { SettingsProducts } from '#app/admin/settings/use-products.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { ProductRule } from './records.ts';

const PATH = '/erp-config/product-rules';
const readRules = (rules: ProductRule[]) => asList(rules).map((rule) => readPlain(rule, { product: readPlain }));

/** 0 where there is no rule. */
const minimumOf = (rules: readonly ProductRule[] | undefined, productId: string) =>
  rules?.find((rule) => rule.productId === productId)?.minQty ?? 0;

const EMPTY = { productId: '', minQty: '' };

/** The least quantities, and the one that is being typed. */
export function useProductRules(products: SettingsProducts) {
  const load = useServiceData<ProductRule[], ProductRule[]>(PATH, { accept: readRules, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY);
  const failure = useFailure();
  const { run, isBusy } = useBusy();
  useLeaveGuard(isChanged(EMPTY, draft), "The new minimum quantity hasn't been saved yet.");
  // Empty text gives 0 and text that is no number gives NaN; both fail the `minQty >= 1` of
  // `isComplete`. '1,000' gives 1000.
  const minQty = Number(draft.minQty.replaceAll(',', ''));
  const nameOf = ({ product, productId }: ProductRule) => product?.name || productId;

  return {
    load,
    draft,
    failure: failure.text,
    isBusy,
    nameOf,
    isComplete: draft.productId !== '' && minQty >= 1,
    // Typing takes the last failure away, since it told of the text before.
    type: (part: Partial<typeof EMPTY>) => {
      setDraft((latest) => ({ ...latest, ...part }));
      failure.clear();
    },
    save: async () => {
      const { productId } = draft;
      // With a loaded minimum of 50 and 100 typed, `seen` is [50] and `own` is 100. For a product
      // without a rule `seen` is [0], so having no rule compares like a number.
      const answer = await sendValue({
        load: { reload: load.reload },
        find: (rules) => minimumOf(rules, productId),
        seen: [minimumOf(load.data, productId)],
        own: minQty,
        // 0 means no rule, so there is no minimum to put into words.
        inWords: (minimum) => (minimum ? `a minimum of ${formatNumber(minimum)}` : ''),
        send: (options) =>
          sendChoice<ProductRule | null>(PATH, {
            method: 'PUT',
            json: { productId, minQty },
            on401: 'refuse',
            ...options,
          }),
      });
      // Without an answer the draft stays as typed.
      if (!answer) return;
      if (!answer.ok) {
        const name = products.find(productId)?.name || productId;
        failure.tell(`Minimum quantity of ${name}`, failureText(answer, 'Could not save the rule.'));
        return;
      }
      setDraft(EMPTY);
      failure.clear();
      const stored = answer.body;
      // A rule without an id can't be shown or deleted as a row, so the list is read again
      // instead.
      if (!stored?.id) {
        load.reload();
        return;
      }
      const { id, name, sku } = products.find(stored.productId) ?? {};
      // The rows show the name and SKU from `product`, so these are filled in from the product
      // list. Testing for undefined lets an empty SKU through; for a product that isn't found, the
      // rule stays as it came.
      const rule = id && name !== undefined && sku !== undefined ? { ...stored, product: { id, name, sku } } : stored;
      // Keeps one rule for each product: a known one is replaced where it stands and a new one
      // goes first. From [A, B], saving B gives [A, new B], and saving C gives [C, A, B].
      load.change((rules) =>
        rules.some(({ productId }) => productId === rule.productId)
          ? rules.map((other) => (other.productId === rule.productId ? rule : other))
          : [rule, ...rules],
      );
    },
    // The question is asked inside `run`, so the row counts as busy from the press on, and not
    // just during the request.
    remove: (rule: ProductRule) =>
      run(rule.id, async () => {
        const question = `Delete min-qty rule for "${nameOf(rule)}"?`;
        if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
        // The path takes the product's id, while `wasDone` and the filter below go by the rule's
        // own id; the two must not be swapped.
        const path = `${PATH}/${encodeURIComponent(rule.productId)}`;
        const wasDone = async () => hasGone(await load.reload(), rule.id);
        const answer = await request(path, { method: 'DELETE', on401: 'refuse', wasDone });
        if (answer.ok) load.change((rules) => rules.filter(({ id }) => id !== rule.id));
        else {
          showFailure(answer, 'Could not delete the rule.', `Minimum quantity of ${nameOf(rule)}`);
          // An answer with a status may mean that the list here is out of date, so it is read
          // again.
          if (answer.status !== null) load.reload();
        }
      }),
  };
}

export type ProductRules = ReturnType<typeof useProductRules>;
