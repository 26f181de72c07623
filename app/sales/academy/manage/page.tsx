/*
 * Shows the topics of the academy in a read-only table inside the dashboard shell. The topics come
 * from the same address and through the same `readAcademy` as on the learners' page, so both see
 * them with the same defaults filled in. Loading, failure and table each hang on the state of that
 * one load.
 */
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { readAcademy, type SalesTopic, TOPIC_DIFFICULTY_LABELS } from '../records.ts';

export default function ManageAcademyPage() {
  return (
    <DashboardShell>
      <ManageAcademy />
    </DashboardShell>
  );
}

/** The topics as the service keeps them. They are written elsewhere. */
function ManageAcademy() {
  useStackedTables();
  const academy = useServiceData('/sales-learning/topics', { on401: 'refuse', accept: readAcademy });
  // The table waits for `data` alone and not for the end of loading, so the two lines can stand
  // together if both are set.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <h1 className="font-semibold text-xl">Manage Academy</h1>
        <p className="text-slate-500 phone:text-xs">The topics that the sales staff learn.</p>
      </header>
      <FailedLoad loads={{ 'the topics': academy }} />
      {academy.isLoading && <p className="text-slate-500">Loading analytics...</p>}
      {academy.data && <TopicTable topics={academy.data.topics} />}
    </div>
  );
}

function TopicTable({ topics }: { topics: SalesTopic[] }) {
  // An answer without topics is read as an empty list, and so ends here and not as a failed load.
  if (topics.length === 0) return <p className="text-slate-600">There are no topics yet.</p>;
  // Rows keep the order in which the service sent them. A missing number shows as 0, and an
  // unknown difficulty was already read as `BEGINNER`, so the badge finds its label.
  return (
    <TableBox label="Topics">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Topic</th>
            <th>English</th>
            <th>Hindi</th>
            <th>Group</th>
            <th>Difficulty</th>
            <th className="amount">Minutes</th>
          </tr>
        </thead>
        <tbody>
          {topics.map((topic) => (
            <tr key={topic.id}>
              <td>{topic.orderIndex}</td>
              <td className="mobile-wide font-medium">{topic.titleEn}</td>
              <td className="mobile-wide" lang="hi">
                {topic.titleHi}
              </td>
              <td>{topic.groupNumber}</td>
              <td>
                <CodeBadge code={topic.difficulty} table={TOPIC_DIFFICULTY_LABELS} />
              </td>
              <td className="amount">{topic.estimatedMins}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
