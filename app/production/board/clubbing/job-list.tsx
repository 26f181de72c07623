import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { JobCard } from './job-card.tsx';
import { COLUMNS, JobTable } from './job-table.tsx';
import { JobTableRow } from './job-table-row.tsx';
import type { ClubbingList, ListedJob } from './list-jobs.ts';

/** What a card and a table row are drawn from. */
export type JobRowProps = {
  listed: ListedJob;
  list: ClubbingList;
  /** A dialog about the item is on its way. */
  isSending: boolean;
  /** Opens the dialog that is next for the item. */
  onOpen: (listed: ListedJob) => void;
};

type JobListProps = Omit<JobRowProps, 'listed' | 'isSending'> & {
  jobs: readonly ListedJob[];
  isSending: (itemId: string) => boolean;
};

const NOTHING: Record<ClubbingList, string> = {
  unassigned: 'No unassigned clubbing items.',
  'in-progress': 'No items in progress.',
  received: 'No received items.',
};

/** The items of a list, as a table or on phones as cards. */
export function JobList({ jobs, isSending, ...common }: JobListProps) {
  const { list } = common;
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(jobs, list);
  const propsOf = (listed: ListedJob): JobRowProps => ({ ...common, listed, isSending: isSending(listed.item.id) });

  if (jobs.length === 0) {
    return <EmptyList>{NOTHING[list]}</EmptyList>;
  }
  return (
    <>
      {isPhone ? (
        <ul className="flex flex-col gap-3">
          {shown.map((listed) => (
            <Boundary key={listed.item.id} what={listed.order.orderNo} around={(note) => <li>{note}</li>}>
              <JobCard {...propsOf(listed)} />
            </Boundary>
          ))}
        </ul>
      ) : (
        <JobTable list={list}>
          {shown.map((listed) => (
            <Boundary
              key={listed.item.id}
              what={listed.order.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS[list]}>{note}</td>
                </tr>
              )}
            >
              <JobTableRow {...propsOf(listed)} />
            </Boundary>
          ))}
        </JobTable>
      )}
      <div ref={end} />
    </>
  );
}
