import { BoardList } from '#app/production/board/board-list.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { JobCard } from './job-card.tsx';
import { COLUMNS, JobHeadings } from './job-table.tsx';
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
  const propsOf = (listed: ListedJob): JobRowProps => ({ ...common, listed, isSending: isSending(listed.item.id) });

  if (jobs.length === 0) {
    return <EmptyList>{NOTHING[list]}</EmptyList>;
  }
  return (
    <BoardList
      label="Clubbing items"
      rows={jobs}
      view={list}
      idOf={({ item }) => item.id}
      orderNoOf={({ order }) => order.orderNo}
      card={(listed) => <JobCard {...propsOf(listed)} />}
      headings={<JobHeadings list={list} />}
      columns={COLUMNS[list]}
      tableRow={(listed) => <JobTableRow {...propsOf(listed)} />}
    />
  );
}
