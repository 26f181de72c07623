/*
 * Puts the task page together: the panel for a new task, the cards that narrow the list, the tabs
 * and the rows. View and status go to useTasks, which supplies the tasks, while priority and goal
 * narrow them here. The counts use the tasks before that narrowing, and the list uses them after
 * it. Creating a task and retrying after a failure both call the reload of the same desk.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { FilterCards } from './filter-cards.tsx';
import { HabitFocus } from './habit-focus.tsx';
import { NewTask } from './new-task.tsx';
import {
  GOAL_HORIZONS,
  type GoalHorizon,
  STATUS_FILTERS,
  type StatusFilter,
  TASK_PRIORITIES,
  TASK_VIEWS,
  type Task,
  type TaskPriority,
  type TaskView,
} from './records.ts';
import { TaskList } from './task-list.tsx';
import { tasksPath, useTasks } from './use-tasks.ts';

/**
 * Serves as default for the list views below and for firstPath, so the two can't drift apart.
 */
const FIRST = { view: 'assigned', status: 'ACTIVE' } as const;

export const handle = { firstPath: tasksPath(FIRST.view, FIRST.status) };

export default function TasksPage() {
  return (
    <DashboardShell>
      <Tasks />
    </DashboardShell>
  );
}

/**
 * Holds the four filters and hands the one desk to the new task panel, the notices and the list,
 * so they all work on the same tasks.
 */
function Tasks() {
  const user = useSessionUser();
  const [view, setView] = useListView<TaskView>('view', FIRST.view);
  const [status, setStatus] = useListView<StatusFilter>('status', FIRST.status);
  const [priority, setPriority] = useListView<TaskPriority | 'ALL'>('priority', 'ALL');
  const [goal, setGoal] = useListView<GoalHorizon | 'ALL'>('goal', 'ALL');
  // A press on a priority or goal card changes none of these arguments; just the filter below runs
  // anew.
  const desk = useTasks(view, status, user);
  const { tasks } = desk;
  // Null makes the counts show a dash, where an empty list would claim 0 tasks.
  const counted = desk.isUnknown ? null : tasks;
  // Both cards must fit: with HIGH and WEEKLY chosen, a HIGH task with a MONTHLY goal drops out.
  // ALL switches its half of the test off.
  const visible = tasks.filter(
    (task) => (priority === 'ALL' || task.priority === priority) && (goal === 'ALL' || task.goalHorizon === goal),
  );
  // The tab for all tasks shows for the role ADMIN; it stays hidden as long as there is no user.
  const views = TASK_VIEWS.filter(({ value }) => value !== 'all' || user?.role === 'ADMIN');

  // On phones the left column dissolves into the outer flex box, so its parts can be ordered among
  // the lists. TaskList is rendered beside the loading, failure and empty notices too, because it
  // holds the opened task in its state and would lose it when unmounted. Its filter text, such as
  // assigned,ACTIVE,HIGH,ALL, changes with each of the four filters.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <PageTop tasks={counted} />
      <div className="grid items-start gap-4 phone:flex phone:flex-col phone:items-stretch phone:gap-3 desk:grid-cols-[min(360px,43%)_minmax(0,1fr)]">
        <div className="flex flex-col gap-4 phone:contents">
          <NewTask users={desk.users} ownId={user?.id ?? ''} onCreated={desk.reload} />
          <HabitFocus />
        </div>
        <div className="flex min-w-0 flex-col gap-3">
          <FilterCards
            label="Goals"
            table={GOAL_HORIZONS}
            tasks={counted}
            field="goalHorizon"
            chosen={goal}
            onChoose={setGoal}
          />
          <FilterCards
            label="Priorities"
            table={TASK_PRIORITIES}
            tasks={counted}
            field="priority"
            chosen={priority}
            onChoose={setPriority}
            tinted="HIGH"
          />
          <Tabs
            label="Whose tasks"
            tabs={views.map(({ value, label }) => ({ id: value, label }))}
            active={view}
            onChange={setView}
          >
            <div className="flex flex-wrap gap-2">
              <MobileSelect
                ariaLabel="Status"
                className="field-box w-44!"
                value={status}
                options={STATUS_FILTERS}
                onChange={(value) => setStatus(value as StatusFilter)}
              />
              {priority !== 'ALL' && (
                <Button onClick={() => setPriority('ALL')}>Clear {TASK_PRIORITIES[priority].label}</Button>
              )}
              {goal !== 'ALL' && <Button onClick={() => setGoal('ALL')}>Clear {GOAL_HORIZONS[goal].label}</Button>}
            </div>
            {desk.hasFailed && (
              <RetryNotice busy={desk.isReloading} onRetry={desk.reload}>
                Couldn't load your tasks. Check your internet connection and try again.
              </RetryNotice>
            )}
            {desk.isLoading && <Loading />}
            {!desk.isLoading && !desk.hasFailed && visible.length === 0 && (
              <div className="flex flex-col items-center gap-3 rounded-xl border border-slate-300 border-dashed px-4 py-10 text-center text-slate-600">
                <p>{emptyText(priority, goal, status)}</p>
                {(priority !== 'ALL' || goal !== 'ALL') && (
                  <Button
                    onClick={() => {
                      // Either card may have emptied the list, so both are lifted. View and status
                      // stay as chosen.
                      setPriority('ALL');
                      setGoal('ALL');
                    }}
                  >
                    Show all tasks
                  </Button>
                )}
              </div>
            )}
            <TaskList visible={visible} desk={desk} filter={[view, status, priority, goal].join()} />
          </Tabs>
        </div>
      </div>
    </div>
  );
}

/**
 * Counts the tasks it is given by exact status. Cancelled ones fall under none of the three, so
 * the numbers can add up to less than the list.
 */
function PageTop({ tasks }: { tasks: readonly Task[] | null }) {
  const counts = [
    ['Open', 'OPEN'],
    ['Progress', 'IN_PROGRESS'],
    ['Done', 'DONE'],
  ] as const;
  return (
    <header className="flex flex-wrap items-center justify-between gap-3">
      <div className="min-w-0">
        <h1 className="font-semibold text-xl">Tasks</h1>
        <p className="text-slate-500 phone:text-xs">
          Create work, assign it to a user, and track what is assigned to you.
        </p>
      </div>
      <dl className="flex gap-2 phone:w-full">
        {counts.map(([label, status]) => (
          <div
            key={status}
            className="flex min-w-20 flex-col-reverse rounded-lg border border-slate-200 bg-white px-3 py-1.5 text-center phone:flex-1 phone:flex-row-reverse phone:justify-center phone:gap-1.5"
          >
            <dt className="text-slate-600 text-xs phone:leading-5">{label}</dt>
            <dd className="font-semibold text-base tabular-nums phone:text-sm">
              {tasks?.filter((task) => task.status === status).length ?? '—'}
            </dd>
          </div>
        ))}
      </dl>
    </header>
  );
}

/**
 * Names one filter, the priority before the goal: HIGH with WEEKLY gives No Q2: Growth tasks
 * found. The status decides the text only when neither card is chosen.
 */
function emptyText(priority: TaskPriority | 'ALL', goal: GoalHorizon | 'ALL', status: StatusFilter): string {
  if (priority !== 'ALL') return `No ${TASK_PRIORITIES[priority].label} tasks found.`;
  if (goal !== 'ALL') return `No ${GOAL_HORIZONS[goal].label} tasks found.`;
  return status === 'DONE' ? 'No completed tasks in history.' : 'No tasks found.';
}
