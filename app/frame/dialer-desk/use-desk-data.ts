import { useEffect } from 'react';
import type { DialerSettings, RateList } from '#app/business/calls/dialer.ts';
import { type OrderProduct, readProducts } from '#app/business/products/products.ts';
import type { Product } from '#app/business/products/records.ts';
import { readPlainList } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

const RETRY_MS = 3000;

/** The catalogue and the rate lists; undefined until they have come. */
export function useDeskData() {
  const products = useQuietData<Product[], OrderProduct[]>('/products', readProducts);
  const rateLists = useQuietData<DialerSettings | null, RateList[]>('/dialer/settings', readRateLists);
  return { products, rateLists };
}

/** A failure is nobody's business here, and is tried again. */
function useQuietData<Body, Data>(path: string, accept: (body: Body) => Data): Data | undefined {
  const { data, error, reload } = useServiceData<Body, Data>(path, { accept, remember: true, on401: 'refuse' });
  useEffect(() => {
    if (!error || data !== undefined) return;
    const timer = setTimeout(reload, RETRY_MS);
    return () => clearTimeout(timer);
  }, [error, data, reload]);
  return data;
}

function readRateLists(settings: DialerSettings | null): RateList[] {
  return readPlainList(settings?.rateLists);
}
