/*
 * Holds the state of the courier calculator and asks the service for rates. Edits go through
 * `change`, which merges them into the form and raises its version. `fetchCourierRates` first
 * looks for a problem in the form, and only a form without one is sent. Its outcome is stored with
 * the version it was asked for and is handed out while that version is still the current one.
 */
import { useState } from 'react';
import type { PickupWarehouse } from '#app/business/parcels/carriers.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { BLANK_FORM, type CalculatorForm, calculationBody, findProblem } from './calculator-form.ts';
import { type CalculatorLine, newLine, updateCalculatorLine } from './calculator-line.ts';
import { type CalculatorPlatform, type CourierCalculation, readCalculation } from './records.ts';

/** What came of asking, or why nobody was asked. */
type Outcome = { calculation: CourierCalculation } | { problem: string };

const UNREACHABLE = 'Could not reach the server. Check your connection and try again.';

/**
 * The form, and what couriers answered to it. Every change of what they are asked makes it another version, and an
 * answer only shows beside the version that it was asked for.
 */
export function useCalculator(products: readonly OrderProduct[], platforms: readonly CalculatorPlatform[] | undefined) {
  // Form and version share one state, so that no render sees a new form with an old version.
  const [{ form: typed, version }, setState] = useState({ form: BLANK_FORM, version: 0 });
  const [{ outcome, of }, setOutcome] = useState<{ of: number; outcome: Outcome | null }>({ of: 0, outcome: null });
  const { run, isBusy } = useBusy();
  const change = (update: (form: CalculatorForm) => Partial<CalculatorForm>) =>
    setState((now) => ({ form: { ...now.form, ...update(now.form) }, version: now.version + 1 }));

  // The admin may have just taken away the chosen one.
  const isOffered = platforms?.some(({ key, enabled }) => enabled && key === typed.platform);
  // Sets state during the render, which React allows for a component's own state. It ends after
  // one round, as the platform is then empty and the condition fails.
  if (typed.platform && !isOffered) change(() => ({ platform: '', pickupId: '' }));

  const pickups = usePickupAddresses(typed.platform);
  const [first, ...others] = pickups.data ?? [];
  // The id of a pickup that has no alternative; with two or more, or with none, it is undefined.
  const onlyPickup = others.length === 0 ? first?.id : undefined;
  // That single pickup is filled in here and not stored, so it doesn't raise the version. What was
  // picked by hand goes first.
  const form = { ...typed, pickupId: typed.pickupId || (onlyPickup ?? '') };

  const fetchCourierRates = () =>
    run(String(version), async () => {
      const problem = findProblem(form, products);
      // Clears the last outcome before asking, and claims the outcome for this version.
      setOutcome({ of: version, outcome: problem ? { problem } : null });
      if (problem) return;
      const answered = await askCouriers(form);
      // A late answer is dropped once a newer version was asked. If version 3 is asked, then 4,
      // `of` is 4 and the answer to 3 changes nothing.
      setOutcome((now) => (now.of === version ? { of: version, outcome: answered } : now));
    });

  return {
    form,
    pickups,
    outcome: of === version ? outcome : null,
    isFetching: isBusy(String(version)),
    fetchCourierRates,
    change: (part: Partial<CalculatorForm>) => change(() => part),
    changeLine: (id: number, part: Partial<CalculatorLine>) =>
      change(({ lines }) => ({
        lines: lines.map((line) => (line.id === id ? updateCalculatorLine(line, part, products) : line)),
      })),
    removeLine: (id: number) =>
      change(({ lines }) => {
        const left = lines.filter((line) => line.id !== id);
        return { lines: left.length > 0 ? left : [newLine(id + 1)] };
      }),
    /** An empty line changes nothing of what couriers are asked. */
    addLine: () =>
      setState(({ form: now, version: same }) => ({
        form: { ...now, lines: [...now.lines, newLine((now.lines.at(-1)?.id ?? 0) + 1)] },
        version: same,
      })),
  };
}

export type Calculator = ReturnType<typeof useCalculator>;

function usePickupAddresses(platform: string) {
  const path = `/courier-calculator/pickup-addresses?platform=${encodeURIComponent(platform)}`;
  // Without a platform the path is null, as there is nothing to ask addresses for.
  return useServiceData(platform ? path : null, { on401: 'refuse', accept: readPickups });
}

function readPickups(answer: PickupWarehouse[]) {
  return asList(answer).map(({ id, name, pincode, location }) => ({
    id: readText(id),
    name: readText(name),
    pincode: readText(pincode),
    location: readText(location),
  }));
}

/**
 * Turns each kind of answer into an outcome. A success without a body counts as unreachable, and a
 * refusal shows the service's own message if it has one.
 */
async function askCouriers(form: CalculatorForm): Promise<Outcome> {
  const answer = await request<CourierCalculation | null>('/courier-calculator/calculate', {
    json: calculationBody(form),
    isForAnswer: true,
    on401: 'refuse',
  });
  if (answer.ok) return answer.body ? { calculation: readCalculation(answer.body) } : { problem: UNREACHABLE };
  return { problem: answer.failure ? UNREACHABLE : answer.message || 'Could not fetch rates' };
}
