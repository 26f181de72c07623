import type { ReactNode } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import type { Rows } from './use-rows.ts';

type RowListProps = {
  rows: Rows;
  /** Draws the rows, which may be none. */
  children: (rows: readonly RemittanceRecord[]) => ReactNode;
};

/** The rows of a tab, or what there is instead while they are on their way or couldn't be loaded. */
export function RowList({ rows, children }: RowListProps) {
  const { data, error, isLoading } = rows;
  const isUnknown = !data || (data.length === 0 && error);
  return (
    <>
      <FailedLoad loads={{ 'the rows': rows }} />
      {isLoading ? <Loading /> : !isUnknown && children(data)}
    </>
  );
}
