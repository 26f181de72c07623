/*
 * Shows the agent cards while `commission.choice` is empty, and the sheet of the choice otherwise.
 * All hooks stand before that early return, since React needs them in the same order at every
 * render. `useSheetDecisions` takes the corrections, so these are made first.
 */
import { useState } from 'react';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { AgentCards } from './agent-cards.tsx';
import { SheetPage } from './sheet-page.tsx';
import type { Commission } from './use-commission.ts';
import { useCorrections } from './use-corrections.ts';
import { useSheetDecisions } from './use-sheet-decisions.ts';

/** What sales agents have earned in a month: the agents, or the sheet of one. */
export function CommissionTab({ commission }: { commission: Commission }) {
  // Read once, when the tab is mounted; a later change of the stored user isn't noticed until it
  // is mounted anew.
  const [role] = useState(() => getStoredUser()?.role);
  const [hidesCosts, setHidesCosts] = useState(false);
  const isAdmin = role === 'ADMIN';
  const corrections = useCorrections(commission, isAdmin);
  const decisions = useSheetDecisions(commission, corrections);
  const look = useCompactSwitch();
  const { choice } = commission;

  if (!choice) return <AgentCards commission={commission} />;
  // An administrator counts as accounts staff too, while `ACCOUNTS` gets the staff columns without
  // `isAdmin`. Any other role, or none, sees only the columns open to everyone.
  return (
    <SheetPage
      choice={choice}
      commission={commission}
      corrections={corrections}
      decisions={decisions}
      look={look}
      isAdmin={isAdmin}
      view={{ isAccountsStaff: isAdmin || role === 'ACCOUNTS', hidesCosts }}
      onToggleCosts={() => setHidesCosts(!hidesCosts)}
    />
  );
}
