/*
 * Draws two small forms above the grid, one for a product code and one for a quantity, and hands
 * what was typed to the shared `rates` object, which sends it and reloads the table. Each box
 * keeps its text until `rates` calls back that the addition went through, so a failed one can be
 * sent again without retyping.
 */
import { useState } from 'react';
import { onlyDigits } from '#app/foundation/text/clean-text.ts';
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { AgencyRates } from './use-agency-rates.ts';

/** Adds products and quantities to the grid. */
export function AddRatesBar({ rates }: { rates: AgencyRates }) {
  const [sku, setSku] = useState('');
  const [quantity, setQuantity] = useState('');
  // The names 'product' and 'column' must match the ones that useAgencyRates runs its additions
  // under, or the buttons would stay enabled during a send. Adding all products runs under
  // 'product' too, so it shares that part's busy state.
  const productPart = useRestWhileSending<HTMLDivElement>(rates.isBusy('product'));
  const columnPart = useRestWhileSending<HTMLDivElement>(rates.isBusy('column'));

  const addProduct = () => {
    // Enter in the box calls this whatever the state of the button, so a blank code has to be
    // stopped here as well.
    if (!sku.trim()) return;
    rates.addProduct(sku.trim(), () => setSku(''));
  };
  const addColumn = () => {
    const number = Number(quantity);
    // An empty box reached by Enter gives Number('') = 0 and is refused like a typed 0; a run of
    // several hundred digits gives Infinity, which the second test refuses.
    if (!(number > 0 && Number.isFinite(number))) {
      showMessage('Enter a valid quantity');
      return;
    }
    rates.addColumn(number, () => setQuantity(''));
  };
  return (
    <div className="flex flex-wrap items-center gap-x-6 gap-y-3">
      <div ref={productPart} className="flex flex-wrap items-center gap-2">
        <input
          aria-label="Product code"
          placeholder="Product code (SKU)…"
          autoComplete="off"
          value={sku}
          onChange={({ target }) => setSku(target.value)}
          onKeyDown={({ key }) => key === 'Enter' && addProduct()}
          className="field-box w-52 phone:w-full"
        />
        <Button boxes="unused" disabled={rates.isBusy('product') || !sku.trim()} onClick={addProduct}>
          Add Product
        </Button>
        <Button boxes="unused" disabled={rates.isBusy('product')} onClick={rates.addAllWithCost}>
          Add all products with cost
        </Button>
      </div>
      <div ref={columnPart} className="flex flex-wrap items-center gap-2">
        <CleanedInput
          aria-label="Quantity"
          placeholder="Quantity…"
          inputMode="numeric"
          clean={onlyDigits}
          value={quantity}
          onValue={setQuantity}
          onKeyDown={({ key }) => key === 'Enter' && addColumn()}
          className="field-box w-32"
        />
        <Button boxes="unused" disabled={rates.isBusy('column') || !quantity} onClick={addColumn}>
          Add Quantity Column
        </Button>
      </div>
    </div>
  );
}
