import { useState } from 'react';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { gatewayFailure, type RazorpaySyncStatus, readGatewayStatement } from './gateway-payments.ts';

type Options = {
  /** Asks nothing while false. */
  isOpen?: boolean;
  /** The search as typed: another text asks anew, also when it asks for the same. */
  search?: string;
};

/** Payments of the online gateway, as the service has fetched them; `query` says which. */
export function useGatewayStatement(query: Record<string, string>, { isOpen = true, search = '' }: Options = {}) {
  const { data, error, isLoading, isReloading, reload } = useServiceData(
    `/razorpay-statement/payments?${new URLSearchParams(query)}`,
    { enabled: isOpen, key: [search], on401: 'refuse', accept: readGatewayStatement },
  );
  // The connection is the same for every search, and still known while one is on its way or has failed.
  const [status, setStatus] = useState<RazorpaySyncStatus | null>(null);
  if (data && data.status !== status) setStatus(data.status);
  return {
    /** Undefined until they are loaded, and after that has failed. */
    payments: error ? undefined : data?.payments,
    failure: error && gatewayFailure(error, error.cause),
    status,
    isLoading,
    isReloading,
    reload,
  };
}

/** Lets the service fetch from the gateway what is new: once at a time, wherever that was begun. */
export function useGatewaySync(onEnd: (answer: Answer<unknown>) => Promise<unknown>) {
  const { run, isBusy } = useLongRuns('gateway');
  return {
    isSyncing: isBusy('sync'),
    sync: () =>
      run('sync', async () => onEnd(await request('/razorpay-statement/sync', { method: 'POST', on401: 'refuse' }))),
  };
}
