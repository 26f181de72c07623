import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import type { ReportRow } from './records.ts';
import { ReportRowCard } from './report-row-card.tsx';

type ReportResultsProps = {
  /** None before the first have come. */
  rows: readonly ReportRow[] | undefined;
  isLoading: boolean;
  /** Others are on their way. */
  isOutdated: boolean;
};

export function ReportResults({ rows, isLoading, isOutdated }: ReportResultsProps) {
  // A report that couldn't be loaded is no empty one; the notice above says what happened.
  if (!rows) return isLoading && <Loading />;
  return (
    <section
      // A quick answer changes nothing before the eyes.
      className={classNames('flex flex-col gap-2', isOutdated && 'opacity-50 transition-opacity delay-200')}
      aria-busy={isLoading}
    >
      <h2 className="font-semibold">{rows.length} rows</h2>
      <Rows rows={rows} empty={!isLoading && rows.length === 0 && 'No report rows found.'} />
    </section>
  );
}

function Rows({ rows, empty }: { rows: readonly ReportRow[]; empty: string | false }) {
  const isPhone = usePhoneLayout();
  const columns = Object.keys(rows[0] ?? {});
  const { shown, end } = useGrowingList(rows, columns.join(), 50);
  if (isPhone) {
    return (
      <>
        {empty && <p className="py-12 text-center text-slate-500">{empty}</p>}
        <ul className="flex flex-col gap-2">
          {shown.map((row, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: rows have no name of their own, and keep no state.
            <ReportRowCard key={index} row={row} />
          ))}
        </ul>
        <div ref={end} />
      </>
    );
  }
  return (
    <TableBox label="Report">
      <table className="data-table whitespace-nowrap [&_td]:align-top">
        <thead>
          <tr className="uppercase">
            {columns.map((key) => (
              <th key={key} className={columnLook(rows, key)}>
                {key}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {shown.map((row, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: rows have no name of their own, and keep no state.
            <tr key={index}>
              {columns.map((key) => (
                <td key={key} className={columnLook(rows, key) ?? textLook(row[key])}>
                  {row[key]}
                </td>
              ))}
            </tr>
          ))}
          {empty && (
            <tr>
              <td colSpan={Math.max(columns.length, 1)} className="py-12 text-center text-slate-500">
                {empty}
              </td>
            </tr>
          )}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/** Long lists of products would push the money out of sight. */
function textLook(value: ReportRow[string]): string | undefined {
  return String(value ?? '').length > 24 ? 'min-w-48 whitespace-normal' : undefined;
}

/** A column of figures. */
function columnLook([first]: readonly ReportRow[], key: string): string | undefined {
  return typeof first?.[key] === 'number' ? 'amount' : undefined;
}
