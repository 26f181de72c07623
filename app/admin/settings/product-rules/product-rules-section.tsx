/*
 * Lists the minimum quantities and holds the form that sets one. State, checks and requests belong
 * to `rules`; this code turns them into rows and passes input back through `type`, `save` and
 * `remove`. Saving for a product that has a rule replaces that rule, so one form serves for adding
 * and for changing, and a row needs only its delete button. `products` fills the picker, while the
 * names in the rows come from `nameOf`.
 */
import { Package, Save, Trash2 } from 'lucide-react';
import { SettingsPanel, SettingsSection } from '#app/admin/settings/settings-section.tsx';
import type { SettingsProducts } from '#app/admin/settings/use-products.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { ProductRules } from './use-product-rules.ts';

/**
 * `rules` looks the picked product up in the list that `useProductRules` was given. Pass that same
 * list here, so that a product on offer can also be found when its rule is saved.
 */
type ProductRulesSectionProps = { rules: ProductRules; products: SettingsProducts };

/**
 * The hint for no rules needs a loaded, empty list, so it stays away when there is no data. The
 * quantity field hands its text, the second argument, to the draft; the hook turns '1,000' into
 * 1000 and decides through `isComplete` whether the button may be pressed.
 */
export function ProductRulesSection({ rules, products }: ProductRulesSectionProps) {
  // `isBusy` is asked for each row by the rule's id, the same key under which `remove` runs, so
  // deleting one rule leaves the other rows' buttons usable. `save` doesn't run under such a key;
  // the form gets its promise instead.
  const { load, draft, failure, isBusy, nameOf, isComplete, type, save, remove } = rules;
  return (
    <SettingsSection
      Glyph={Package}
      title="Product Rules"
      text="Set minimum order quantities per product. Orders below the minimum will be blocked at creation."
    >
      <FailedLoad loads={{ 'the product rules': load }} />
      {load.data?.length === 0 && <p className="text-slate-500">No product rules yet.</p>}
      <ul className="flex flex-col gap-2">
        {load.data?.map((rule) => (
          <li key={rule.id} className="flex flex-wrap items-center gap-3 rounded-lg border border-slate-200 px-3 py-2">
            <span className="min-w-0 flex-1 basis-40 break-words">
              <span className="font-medium text-slate-900">{nameOf(rule)}</span>
              {rule.product?.sku && <span className="block text-slate-500 text-xs">SKU: {rule.product.sku}</span>}
            </span>
            <Badge tone="blue">Min qty: {formatNumber(rule.minQty)}</Badge>
            <IconButton label={`Delete ${nameOf(rule)}`} disabled={isBusy(rule.id)} onClick={() => remove(rule)}>
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
      <SettingsPanel title="Set Minimum Quantity Rule">
        <Form onSubmit={save} className="flex flex-wrap items-end gap-3">
          <Field label="Product" required className="flex-1 basis-60">
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box"
                placeholder="Product"
                value={draft.productId}
                options={[{ value: '', label: '— Select product —' }, ...products.options]}
                onChange={(productId) => type({ productId })}
              />
            )}
          </Field>
          <Field label="Minimum Qty" required className="w-40 phone:w-full">
            {(box) => (
              <NumberInput
                {...box}
                whole
                className="field-box"
                placeholder="e.g. 100"
                value={draft.minQty}
                onChange={(_, minQty) => type({ minQty })}
              />
            )}
          </Field>
          <Button type="submit" tone="primary" busyText="Saving..." disabled={!isComplete}>
            <Save className="size-4" aria-hidden /> Save Rule
          </Button>
          {failure && (
            <Notice tone="error" className="basis-full">
              {failure}
            </Notice>
          )}
        </Form>
      </SettingsPanel>
    </SettingsSection>
  );
}
