import { type KeyboardEvent, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { CleanedInput, onlyDigits } from '#app/foundation/ui/cleaned-input.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import type { AgencyRates } from './use-agency-rates.ts';

/** Adds products and quantities to the grid. */
export function AddRatesBar({ rates }: { rates: AgencyRates }) {
  const [sku, setSku] = useState('');
  const [quantity, setQuantity] = useState('');

  const addProduct = () => {
    if (!sku.trim()) return;
    rates.addProduct(sku.trim(), () => setSku((current) => (current === sku ? '' : current)));
  };
  const addColumn = () => {
    const number = Number(quantity);
    if (!(number > 0 && Number.isFinite(number))) {
      showMessage('Enter a valid quantity');
      return;
    }
    rates.addColumn(number, () => setQuantity((current) => (current === quantity ? '' : current)));
  };
  return (
    <div className="flex flex-wrap items-center gap-x-6 gap-y-3">
      <div className="flex flex-wrap items-center gap-2">
        <input
          aria-label="Product code"
          placeholder="Product code (SKU)…"
          autoComplete="off"
          value={sku}
          onChange={({ target }) => setSku(target.value)}
          onKeyDown={onEnter(addProduct)}
          className="field-box w-52 phone:w-full"
        />
        <Button disabled={rates.isBusy('product') || !sku.trim()} onClick={addProduct}>
          Add Product
        </Button>
        <Button disabled={rates.isBusy('product')} onClick={rates.addAllWithCost}>
          Add all products with cost
        </Button>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <CleanedInput
          aria-label="Quantity"
          placeholder="Quantity…"
          inputMode="numeric"
          clean={onlyDigits}
          value={quantity}
          onValue={setQuantity}
          onKeyDown={onEnter(addColumn)}
          className="field-box w-32"
        />
        <Button disabled={rates.isBusy('column') || !quantity} onClick={addColumn}>
          Add Quantity Column
        </Button>
      </div>
    </div>
  );
}

function onEnter(action: () => void) {
  return (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return;
    // The rest of this key stroke would press the button of a message that the action shows.
    event.preventDefault();
    action();
  };
}
