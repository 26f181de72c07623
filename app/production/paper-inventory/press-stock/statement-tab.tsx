/*
 * Lists a card for each press of the statement, under a filter by press. The records and the
 * chosen press come from the page through usePressRecords, so choosing a press changes the request
 * there and new data flows back in.
 */
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { NothingYet } from '#app/production/paper-inventory/nothing-yet.tsx';
import type { PressStatement } from '#app/production/paper-inventory/records.ts';
import { PressCard } from './press-card.tsx';
import { PressFilter } from './press-filter.tsx';
import type { PressRecords } from './use-press-records.ts';

type StatementTabProps = { statement: PressRecords<PressStatement>; vendors: readonly Vendor[] };

/** How much paper lies at each press. */
export function StatementTab({ statement, vendors }: StatementTabProps) {
  const { data: presses, isLoading, pressId, setPressId } = statement;
  // The fallback to an empty list is for the hook alone. The messages below test presses itself,
  // so that a statement that has not come yet is not reported as an empty one.
  const { shown, end } = useGrowingList(presses ?? [], pressId);
  return (
    <>
      <PressFilter vendors={vendors} value={pressId} onChange={setPressId} />
      <FailedLoad loads={{ 'the press statement': statement }} />
      {isLoading && <Loading />}
      {presses?.length === 0 && (
        <NothingYet title="No inventory data yet">Create purchase orders to see press-wise balances</NothingYet>
      )}
      {presses && (
        <ul className="flex flex-col gap-4">
          {shown.map((press) => (
            <Boundary key={press.pressId} what={press.pressName} around={(note) => <li>{note}</li>}>
              <PressCard press={press} />
            </Boundary>
          ))}
        </ul>
      )}
      <div ref={end} />
    </>
  );
}
