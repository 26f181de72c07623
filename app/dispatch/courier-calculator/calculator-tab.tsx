/*
 * Shows the form for asking couriers and, below it, what came of asking. The state lives in
 * useCalculator, and both sections get the same calculator to read and change it. Submitting calls
 * fetchCourierRates, after which the outcome holds either a problem, shown above the button, or a
 * calculation, shown under the form.
 */
import { Calculator as CalculatorGlyph } from 'lucide-react';
import type { ReactNode } from 'react';
import type { OrderProduct } from '#app/business/products/products.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { ProductsSection } from './products-section.tsx';
import { RatesTable } from './rates-table.tsx';
import { type CalculatorPlatform, type CourierCalculation, paymentText } from './records.ts';
import { ShipmentSection } from './shipment-section.tsx';
import { useCalculator } from './use-calculator.ts';

type CalculatorTabProps = {
  /** Both are undefined while they aren't loaded. */
  products: readonly OrderProduct[] | undefined;
  platforms: readonly CalculatorPlatform[] | undefined;
  /** Stands above the form. */
  children: ReactNode;
};

export function CalculatorTab({ products, platforms, children }: CalculatorTabProps) {
  // The hook gets an empty list while products load, but can tell platforms that aren't loaded
  // from an empty list.
  const calculator = useCalculator(products ?? [], platforms);
  const { outcome, isFetching, fetchCourierRates } = calculator;
  // The browser's own checks are off through noValidate, so what is wrong is told by the outcome's
  // notice.
  return (
    <div className="flex flex-col gap-3">
      {children}
      <form
        noValidate
        className="flex flex-col gap-3"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          fetchCourierRates();
        }}
      >
        <ShipmentSection calculator={calculator} platforms={platforms} />
        <ProductsSection calculator={calculator} products={products} />
        {outcome && 'problem' in outcome && <Notice tone="error">{outcome.problem}</Notice>}
        <Button
          type="submit"
          tone="primary"
          busy={isFetching}
          busyText="Fetching rates..."
          // There is nothing to choose from until then.
          disabled={!products || !platforms || calculator.pickups.isLoading}
          className="self-start phone:self-stretch"
        >
          <CalculatorGlyph className="size-4" aria-hidden /> Fetch rates
        </Button>
      </form>
      {outcome && 'calculation' in outcome && <Calculated calculation={outcome.calculation} />}
    </div>
  );
}

function Calculated({ calculation }: { calculation: CourierCalculation }) {
  const { platformLabel, pickupName, pickupPincode, deliveryPincode, totalWeightKg, rates } = calculation;
  const route = `${pickupName} (${pickupPincode}) → ${deliveryPincode}`;
  // The ref is a function outside the component, so it stays the same between renders and scrolls
  // when the box appears. An inline function would scroll again on every render.
  return (
    <div ref={bringIntoSight}>
      <FormSection title={[platformLabel, route, `${totalWeightKg} kg`, paymentText(calculation)].join(' · ')}>
        <RatesTable rates={rates} />
      </FormSection>
    </div>
  );
}

/** On a phone the rates come below what the person sees. */
function bringIntoSight(rates: HTMLElement | null): void {
  // React passes null when the box goes away. With "nearest" nothing moves if the rates are
  // already in full view.
  rates?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
}
