/*
 * Asks the phone for its permissions and SIMs when the page opens and whenever the app comes back
 * into view, then derives the SIM to use and what stands against a call. The chosen SIM is kept on
 * the device, and a check clears it when the phone no longer lists it.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { dialer } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions, DialerSim } from '#app/foundation/native/call-manager-plugin.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';

const SIM_GONE = "The SIM saved for the dialer isn't on this phone any more — choose the SIM again.";

/** What the phone allows the dialer, and the SIM to call from. */
export function usePhoneSetup() {
  const [permissions, setPermissions] = useState<DialerPermissions | null>(null);
  const [sims, setSims] = useState<DialerSim[]>([]);
  const [chosenSimId, chooseSim] = useStoredValue('dialer_sim_id', '');
  const [isSimGone, setSimGone] = useState(false);
  const [failure, setFailure] = useState('');
  const [onlySim] = sims;
  // A single SIM wins over the stored choice, which counts only when there are several or none.
  const simId = sims.length === 1 && onlySim ? onlySim.id : chosenSimId;

  const newestCheck = useRef(0);
  // Lets `check` read the newest choice without depending on it; otherwise each choice would
  // rebuild `check` and run the effect below again.
  const chosen = useRef(chosenSimId);
  useEffect(() => {
    chosen.current = chosenSimId;
  });

  const check = useCallback(async () => {
    // If check 2 starts while check 1 still waits, check 1 finds 2 in the ref and drops its
    // result, so a slow old answer can't replace a newer one.
    const thisCheck = ++newestCheck.current;
    try {
      const allowed = await dialer.checkPermissions();
      const found = allowed.phoneState ? await dialer.listSims() : null;
      if (thisCheck !== newestCheck.current) return;
      setPermissions(allowed);
      setFailure('');
      if (!found) return;
      setSims(found);
      if (!chosen.current || found.some(({ id }) => id === chosen.current)) return;
      chooseSim('');
      setSimGone(true);
    } catch (cause) {
      if (thisCheck === newestCheck.current) setFailure(`Could not check phone permissions: ${thrownText(cause)}`);
    }
  }, [chooseSim]);

  useEffect(() => {
    check();
    return watchAppReturn(() => isPageVisible() && check());
  }, [check]);

  // `isSimGone` isn't reset, so it is this text turning empty, once a SIM is chosen, that ends the
  // `SIM_GONE` problem.
  const missingSim = sims.length > 1 && !simId ? 'Choose which SIM to call from first.' : '';
  return {
    permissions,
    sims,
    simId,
    chooseSim,
    forgetSim: () => {
      chooseSim('');
      check();
    },
    /** What couldn't be found out, or has to be chosen again. */
    problem: failure || (isSimGone && missingSim && SIM_GONE),
    request: async () => {
      try {
        setPermissions(await dialer.requestPermissions());
        await check();
      } catch (cause) {
        setFailure(thrownText(cause));
      }
    },
    missingSim,
    /** What stands against a call, or an empty text. */
    obstacle: permissions?.allGranted ? missingSim : 'Allow all the permissions below first.',
  };
}

export type PhoneSetup = ReturnType<typeof usePhoneSetup>;
