/*
 * Puts the customer side of loyalty together and holds the state that its parts share. One wallet
 * lookup serves the phone search, the tests and the presses in the customer list, so they all fill
 * the same wallet. The bulk reminder is run elsewhere and comes in as a prop; only its outcome is
 * shown here.
 */
import { useRef } from 'react';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { CustomerList } from './customer-list.tsx';
import { RulesPanel } from './rules-panel.tsx';
import { TestPanel } from './test-panel.tsx';
import type { Reminder } from './use-reminder.ts';
import { useRules } from './use-rules.ts';
import { useTests } from './use-tests.ts';
import { useWalletLookup } from './use-wallet-lookup.ts';
import { WalletLookup } from './wallet-lookup.tsx';

type CustomersTabProps = { isOpen: boolean; reminder: Reminder; hasTests: boolean; hasSettings: boolean };

/** The points of customers: a wallet by its phone number, everyone's balance, the rules, and trying them out. */
export function CustomersTab({ isOpen, reminder, hasTests, hasSettings }: CustomersTabProps) {
  const wallet = useRef<HTMLDivElement>(null);
  const lookup = useWalletLookup();
  const rules = useRules();
  // The tests get the lookup itself, so a wallet they ask for appears in the same place as a
  // searched one.
  const tests = useTests(lookup.look);
  // Null means that there is no finished reminder to show. An empty text still shows the heading,
  // just without the line below it.
  const { result, failure, closeFailure } = reminder;
  return (
    <div className="flex flex-col gap-4">
      {failure && (
        <ClosableNotice tone="error" onClose={closeFailure}>
          {failure}
        </ClosableNotice>
      )}
      {result !== null && (
        <Notice tone="success">
          <p className="font-medium">Bulk reminder finished</p>
          {result && <p>{result}</p>}
        </Notice>
      )}
      {hasTests && <TestPanel tests={tests} />}
      {hasSettings && <RulesPanel rules={rules} />}
      {/* Above the list, which is long. */}
      <div ref={wallet} className="scroll-mt-20">
        <WalletLookup lookup={lookup} />
      </div>
      <CustomerList
        isOpen={isOpen}
        onPick={(phone) => {
          lookup.look(phone);
          // An open panel would keep the wallet out of sight at the top.
          if (hasTests || hasSettings) wallet.current?.scrollIntoView({ behavior: 'smooth' });
          else window.scrollTo({ top: 0, behavior: 'smooth' });
        }}
      />
    </div>
  );
}
