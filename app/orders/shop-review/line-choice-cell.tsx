/*
 * Edits what one line of the shop's order becomes: the product, its print specs and whether to
 * remember the pairing. The parent owns the choice; each control reports just its change through
 * onChange and shows the new value once the parent passes it down. Picking a product is the
 * exception, as it reports a whole new choice built by pickProduct. The notes and the checkbox are
 * worked out from the line and the current choice, so they follow each pick.
 */
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { canRemember, type LineChoice, pickProduct } from './line-choice.ts';
import type { ListedProduct, ShopLine } from './records.ts';

type LineChoiceCellProps = {
  line: ShopLine;
  /** Undefined for a moment, when a reloaded order has more lines. */
  choice: LineChoice | undefined;
  /** What can be chosen; undefined while it isn't loaded. */
  products: readonly ListedProduct[] | undefined;
  isEditable: boolean;
  onChange: (change: Partial<LineChoice>) => void;
};

/** Stands first among the products. */
export const GENERIC_PRODUCT: ListedProduct = {
  id: '',
  sku: '',
  name: 'Shopify Item (generic, 18% GST)',
  specs: { sizeInches: '', gsm: '', paperType: '', sides: '' },
};

/**
 * The entry with the empty value is also what the select falls back to when a product has a value
 * outside this list.
 */
const SIDES = [
  { value: '', label: 'Sides —' },
  { value: 'SINGLE_SIDE', label: 'Single side' },
  { value: 'DOUBLE_SIDE', label: 'Double side' },
];

/** The product that a line of the shop becomes, and how it is printed. */
export function LineChoiceCell({ line, choice, products, isEditable, onChange }: LineChoiceCellProps) {
  // Past this check the choice is known to exist, which ProductChoice relies on by requiring it in
  // its props.
  if (!choice) return null;
  return (
    <div className="flex flex-col gap-2 text-left">
      <ProductChoice {...{ line, choice, products, isEditable, onChange }} />
      <MatchNote line={line} choice={choice} isEditable={isEditable} />
      {canRemember(line, choice) && (
        <label className="flex items-center gap-2 phone:min-h-11">
          <input
            type="checkbox"
            checked={choice.remember}
            disabled={!isEditable}
            onChange={({ target }) => onChange({ remember: target.checked })}
            className="size-4 shrink-0"
          />
          Always use this ERP product for this Shopify product
        </label>
      )}
      <div className="grid grid-cols-[1fr_4rem_1fr_auto] items-end gap-2 phone:grid-cols-2">
        <Spec label="Size" value={choice.size} disabled={!isEditable} onChange={(size) => onChange({ size })} />
        <Spec label="GSM" value={choice.gsm} disabled={!isEditable} onChange={(gsm) => onChange({ gsm })} />
        <Spec label="Paper" value={choice.paper} disabled={!isEditable} onChange={(paper) => onChange({ paper })} />
        <MobileSelect
          ariaLabel="Sides"
          className="field-box"
          // Another value of the product stays as it is until somebody chooses one of these.
          value={SIDES.some(({ value }) => value === choice.sides) ? choice.sides : ''}
          options={SIDES}
          disabled={!isEditable}
          onChange={(sides) => onChange({ sides })}
        />
      </div>
      <p className="text-slate-500 text-xs">Specs are saved on this order item only.</p>
    </div>
  );
}

type SpecProps = { label: string; value: string; disabled: boolean; onChange: (text: string) => void };

/**
 * The label encloses the input and so names it without an id. The text is passed on as typed, with
 * no check that a GSM is a number.
 */
function Spec({ label, value, disabled, onChange }: SpecProps) {
  return (
    <label className="flex min-w-0 flex-col text-slate-500 text-xs">
      {label}
      <input
        value={value}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value)}
        className="field-box phone:px-2"
      />
    </label>
  );
}

/**
 * Picking goes through pickProduct, which fills size, GSM, paper and sides from the product in
 * place of those typed before. The generic product is passed as undefined and gives
 * GENERIC_CHOICE, with empty specs and nothing to remember.
 */
function ProductChoice({ line, choice, products, isEditable, onChange }: LineChoiceCellProps & { choice: LineChoice }) {
  const { productId } = choice;
  // Finds nothing while the products are loading or when the id isn't among them. The field then
  // shows the suggestion's SKU if that is the product chosen, or else the bare id. An empty id
  // shows the generic name even before the list is there.
  const chosen = products?.find(({ id }) => id === productId);
  const suggested = line.suggestedProduct?.id === productId ? line.suggestedProduct : null;
  return (
    <ChoiceInput<ListedProduct>
      aria-label="ERP product"
      className="field-box text-ellipsis"
      disabled={!isEditable}
      items={products}
      searchIn={({ name, sku }) => [name, sku]}
      value={chosen ? productText(chosen) : productId ? (suggested?.sku ?? productId) : GENERIC_PRODUCT.name}
      chosenId={productId}
      onPick={(product) => onChange(pickProduct(line, product === GENERIC_PRODUCT ? undefined : product))}
    >
      {productText}
    </ChoiceInput>
  );
}

/**
 * Tells how the current product came about. With suggestion 'p1' and 'p1' chosen, the green note
 * shows; with 'p2' chosen there is no note, since somebody picked it; with the generic product the
 * amber note asks for a pick, but only while the order can be edited.
 */
function MatchNote({ line, choice, isEditable }: { line: ShopLine; choice: LineChoice; isEditable: boolean }) {
  const { suggestedProduct: suggested } = line;
  if (suggested && suggested.id === choice.productId) {
    return (
      <p className="text-green-800 text-xs">
        {suggested.matchedBy === 'link' ? `Linked — ERP product ${suggested.sku}` : 'Matched by SKU'}
      </p>
    );
  }
  if (choice.productId || !isEditable) return null;
  return (
    <p className="text-amber-800 text-xs">Not linked — pick the ERP product (product code) for this Shopify item.</p>
  );
}

/**
 * Compares by identity, so lists must contain the GENERIC_PRODUCT object itself and not a copy. A
 * copy would be shown with empty brackets for its missing SKU, and picking it would not count as
 * the generic choice.
 */
function productText(product: ListedProduct): string {
  return product === GENERIC_PRODUCT ? product.name : `${product.name} (${product.sku})`;
}
