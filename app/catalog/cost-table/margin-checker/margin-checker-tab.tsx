/*
 * Draws a form for a product, a quantity and a sale price, with the service's answer under it. The
 * typed texts, the request and the answer live in useMarginCheck; the component passes edits on
 * through change and starts check on submit. An edit clears the answer, so MarginResult is on
 * screen only while it belongs to what the boxes hold.
 */
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { MarginResult } from './margin-result.tsx';
import { useMarginCheck } from './use-margin-check.ts';

/** Tries a price against the rules that approve orders, before there is an order. */
export function MarginCheckerTab({ products }: { products: CostTableProduct[] }) {
  // The input holds the figures as texts, which is why the number boxes hand on the second
  // argument of onChange. The hook turns them into numbers for the request.
  const { input, change, isComplete, isChecking, check, result } = useMarginCheck();
  // The empty value equals the productId that the hook starts with. Choosing it again makes
  // isComplete false, which disables the button.
  const options = [
    { value: '', label: '— Select a product —' },
    ...products.map(({ id, sku, name }) => ({ value: id, label: `${sku} — ${name}` })),
  ];
  return (
    <div className="flex max-w-3xl flex-col gap-4">
      <p className="text-slate-600">
        Enter a product, quantity and sale price to instantly see the cost, margin and approval status.
      </p>
      <form
        aria-label="Margin Checker"
        className="grid grid-cols-2 gap-4 rounded-xl border border-slate-200 bg-white p-4 sheet:grid-cols-1"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew, losing
          // the input and the answer.
          event.preventDefault();
          check();
        }}
      >
        <Field label="Product" className="col-span-full">
          {(attributes) => (
            <MobileSelect
              {...attributes}
              className="field-box"
              options={options}
              value={input.productId}
              onChange={(productId) => change({ productId })}
            />
          )}
        </Field>
        <Field label="Order Quantity">
          {(attributes) => (
            <NumberInput
              {...attributes}
              className="field-box"
              placeholder="e.g. 5000"
              whole
              value={input.quantity}
              onChange={(_, quantity) => change({ quantity })}
            />
          )}
        </Field>
        <Field label="Sale Price / Unit (₹)">
          {(attributes) => (
            <NumberInput
              {...attributes}
              className="field-box"
              placeholder="e.g. 3.50"
              step={0.01}
              value={input.salePrice}
              onChange={(_, salePrice) => change({ salePrice })}
            />
          )}
        </Field>
        <Button
          type="submit"
          tone="primary"
          busy={isChecking}
          disabled={!isComplete}
          className="col-span-full justify-self-start sheet:justify-self-stretch"
        >
          {isChecking ? 'Checking…' : 'Check Margin & Approval'}
        </Button>
      </form>
      {result && <MarginResult result={result} quantity={input.quantity} />}
    </div>
  );
}
