import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/** Says that the master rates couldn't be loaded, without which the form lacks some of its choices and hints. */
export function RatesFailure() {
  const { rates } = useCalculator();
  return (
    rates.error && (
      <RetryNotice busy={rates.isLoading} onRetry={rates.reload} retryText="Retry">
        <strong className="block">Unable to load master rates</strong>
        {rates.error}
      </RetryNotice>
    )
  );
}
