/*
 * Runs two separate requests about BigShip and keeps the latest outcome of each: the warehouses
 * with a problem text, and the result of a credentials test. Each has its own busy name, so one
 * can be shown as running without the other. Neither touches the courier form.
 */
import { useState } from 'react';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { BigshipTestResult, BigshipWarehouse } from './carrier-config.ts';

/** What BigShip itself answers: whether the stored credentials work, and its warehouses. */
export function useBigship() {
  const [warehouses, setWarehouses] = useState<BigshipWarehouse[]>([]);
  const [warehouseProblem, setWarehouseProblem] = useState<string | null>(null);
  const [result, setResult] = useState<BigshipTestResult | null>(null);
  const { run, isBusy } = useBusy();

  return {
    warehouses,
    warehouseProblem,
    loadWarehouses: () =>
      run('warehouses', async () => {
        setWarehouseProblem(null);
        const answer = await request<{ warehouses?: BigshipWarehouse[] }>('/carrier-config/bigship-warehouses', {
          on401: 'refuse',
        });
        // Only the problem text changes here; warehouses from an earlier successful load stay in
        // the state.
        if (!answer.ok) {
          const isOutOfReach = answer.failure !== undefined;
          setWarehouseProblem(isOutOfReach ? 'Network error loading warehouses.' : 'Failed to load warehouses');
          return;
        }
        // An empty list replaces the old one and gets a text as well, so a successful answer
        // without warehouses doesn't look like nothing happened.
        const found = readRecords(answer.body?.warehouses);
        setWarehouses(found);
        if (found.length === 0) {
          setWarehouseProblem('No warehouses found — add one in your Bigship account first.');
        }
      }),
    isLoadingWarehouses: isBusy('warehouses'),
    result,
    test: () =>
      run('test', async () => {
        // Cleared first, so an old success isn't on show while the new test runs.
        setResult(null);
        const path = '/carrier-config/test-bigship';
        const answer = await request<BigshipTestResult>(path, { method: 'POST', isForAnswer: true, on401: 'refuse' });
        // A refusal is a result too.
        const body = answer.body as BigshipTestResult | null;
        // With no body there is no verdict to show, so a failed result is made up in its place.
        setResult(body ?? { ok: false, message: 'Network error — could not reach server.' });
      }),
    isTesting: isBusy('test'),
  };
}
