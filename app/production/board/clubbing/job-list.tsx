import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useLeavingRows } from '#app/foundation/ui/presses/use-leaving-rows.ts';
import { BoardList } from '#app/production/board/board-list.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { JobCard } from './job-card.tsx';
import { COLUMNS, JobHeadings } from './job-table.tsx';
import { JobTableRow } from './job-table-row.tsx';
import type { ClubbingList, ListedJob } from './list-jobs.ts';

/** What a card and a table row are drawn from. */
export type JobRowProps = {
  mark: RowMark;
  listed: ListedJob;
  list: ClubbingList;
  /** A dialog about the item is on its way. */
  isSending: boolean;
  /** Opens the dialog that is next for the item. */
  onOpen: (listed: ListedJob) => void;
};

type JobListProps = Omit<JobRowProps, 'mark' | 'listed' | 'isSending'> & {
  jobs: readonly ListedJob[];
  isSending: (itemId: string) => boolean;
};

const NOTHING: Record<ClubbingList, string> = {
  unassigned: 'No unassigned clubbing items.',
  'in-progress': 'No items in progress.',
  received: 'No received items.',
};

const idOf = ({ item }: ListedJob) => item.id;

/** The items of a list, as a table or on phones as cards. */
export function JobList({ jobs, isSending, ...common }: JobListProps) {
  const { list } = common;
  const kept = useLeavingRows(jobs, list, idOf);
  const propsOf = (listed: ListedJob): JobRowProps => ({
    ...common,
    mark: kept.markOf(idOf(listed)),
    listed,
    isSending: isSending(listed.item.id),
  });

  if (kept.rows.length === 0) {
    return <EmptyList>{NOTHING[list]}</EmptyList>;
  }
  return (
    <BoardList
      label="Clubbing items"
      rows={kept.rows}
      view={list}
      idOf={idOf}
      orderNoOf={({ order }) => order.orderNo}
      card={(listed) => <JobCard {...propsOf(listed)} />}
      headings={<JobHeadings list={list} />}
      columns={COLUMNS[list]}
      tableRow={(listed) => <JobTableRow {...propsOf(listed)} />}
    />
  );
}
