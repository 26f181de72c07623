import { useEffect, useEffectEvent } from 'react';
import type { DialerLiveCall, DialerSettings, RateList } from '#app/business/calls/dialer.ts';
import { type OrderProduct, readProducts } from '#app/business/products/products.ts';
import type { Product } from '#app/business/products/records.ts';
import { readPlainList } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** The catalogue and the rate lists; undefined until they have come. */
export function useDeskData(call: DialerLiveCall) {
  const products = useQuietData<Product[], OrderProduct[]>('/products', readProducts, call);
  const rateLists = useQuietData<DialerSettings | null, RateList[]>('/dialer/settings', readRateLists, call);
  return { products, rateLists };
}

/** A failure is nobody's business here, and is tried again whenever the service has told of the call. */
function useQuietData<Body, Data>(path: string, accept: (body: Body) => Data, call: DialerLiveCall): Data | undefined {
  const { data, error, reload } = useServiceData<Body, Data>(path, { accept, remember: true, on401: 'refuse' });
  const tryAgain = useEffectEvent(() => {
    if (error && data === undefined) reload();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer brings the call as another object.
  useEffect(() => tryAgain(), [call]);
  return data;
}

function readRateLists(settings: DialerSettings | null): RateList[] {
  return readPlainList(settings?.rateLists);
}
