import { useCallback, useEffect, useRef, useState } from 'react';
import { type Parcel, readRates } from '#app/business/parcels/courier-rates.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { askForRates } from './courier-rates.ts';

type Rates = ReturnType<typeof readRates>;

/** The quotes for the parcel. Those still on their way when they are dropped, or the dialog closes, never arrive. */
export function useCourierRates(onLoaded: (rates: Rates) => void) {
  const [rates, setRates] = useState<Rates | null>(null);
  const [weight, setWeight] = useState('');
  const [isFetching, setIsFetching] = useState(false);
  const asking = useRef<AbortController>(null);
  const stop = useCallback(() => {
    asking.current?.abort();
    asking.current = null;
  }, []);
  useEffect(() => stop, [stop]);

  return {
    rates,
    /** As typed, in kilos. */
    weight,
    setWeight,
    isFetching,
    fetch: async (orderId: string, parcel: Omit<Parcel, 'pickup'>) => {
      if (asking.current) return;
      const current = new AbortController();
      asking.current = current;
      setIsFetching(true);
      const answer = await askForRates(orderId, parcel, current.signal);
      if (current.signal.aborted) return;
      asking.current = null;
      setIsFetching(false);
      if (answer.ok) {
        const loaded = readRates(answer.body);
        setRates(loaded);
        onLoaded(loaded);
      } else if (answer.status !== null) {
        // Of a service out of reach the problem bar tells.
        showMessage(answer.message || 'Could not fetch rates');
      }
    },
    drop: () => {
      stop();
      setRates(null);
      setIsFetching(false);
    },
  };
}
