/*
 * Keeps a list of tasks in memory and lets users list, create, reorder and change them. Tasks are
 * stored with the ids of their people, and `show` turns these into names only when a task is
 * answered, so a renamed user appears correctly everywhere. Listing is narrowed by view and
 * status, while both kinds of change go through `findOwn`, which hands out the stored object
 * itself to be altered in place. Due dates are brought to one form by `midnight` before they are
 * stored.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { matchesStatus, TASK_STATUSES, type Task } from '#app/people/tasks/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { type SampleUser, sampleUser, sampleUsers } from '#sandbox/users.ts';

type StoredTask = Omit<Task, 'assignedTo' | 'createdBy'> & { assignedToId: string; createdById: string };

const OWNER = sampleUser('ivander').id;
const ADMIN = sampleUser('asha').id;
const SALES = sampleUser('ritu').id;
const PRODUCTION = sampleUser('gurpreet').id;

/**
 * The last column is the due date in days from today, negative for the past and null for none.
 * Creation days follow the position: the first task was made 10 days ago with order 1000, the
 * ninth 2 days ago with order 9000.
 */
export const sampleTasks = (): StoredTask[] =>
  (
    [
      ['Call back the three wedding families', 'HIGH', 'WEEKLY', 'OPEN', SALES, ADMIN, 1],
      ['Write down how sheets are counted', 'HIGH', 'MONTHLY', 'IN_PROGRESS', PRODUCTION, ADMIN, 9],
      ['Order blades for the cutting plotter', 'URGENT', 'WEEKLY', 'OPEN', ADMIN, PRODUCTION, 0],
      ['Compare two paper suppliers', 'HIGH', 'QUARTERLY', 'OPEN', ADMIN, ADMIN, 30],
      ['Answer the survey of the trade association', 'LOW', 'WEEKLY', 'CANCELLED', ADMIN, ADMIN, null],
      ['Sort the sample cards by price', 'NORMAL', 'WEEKLY', 'OPEN', ADMIN, SALES, 3],
      ['Plan the stall at the print fair', 'HIGH', 'YEARLY', 'DONE', ADMIN, ADMIN, -6],
      ['Sign the new rent agreement of the press hall', 'URGENT', 'WEEKLY', 'OPEN', OWNER, OWNER, 2],
      ['Decide which folding machine to buy', 'HIGH', 'QUARTERLY', 'IN_PROGRESS', OWNER, PRODUCTION, 21],
    ] as const
  ).map(([title, priority, goalHorizon, status, assignedToId, createdById, dueIn], index) => ({
    id: `task-${index + 1}`,
    title,
    description: index === 0 ? 'Rao, Mistry and Bhosale asked for foil samples.' : null,
    status,
    priority,
    goalHorizon,
    dueDate: dueIn === null ? null : midnight(addDays(indiaToday(), dueIn)),
    completedAt: status === 'DONE' ? midnight(addDays(indiaToday(), -2)) : null,
    createdAt: midnight(addDays(indiaToday(), -10 + index)),
    orderIndex: (index + 1) * 1000,
    assignedToId,
    createdById,
  }));

export const tasks: Family = (on, store) => {
  const all = store.use(sampleTasks);
  const users = store.use(sampleUsers);
  const nameOf = (userId: string) => users.find(({ id }) => id === userId)?.fullName ?? 'Someone who has left';
  // Both ids are taken out before the rest is spread, so the answer carries the two people as
  // objects and not the raw ids.
  const show = ({ assignedToId, createdById, ...task }: StoredTask): Task => ({
    ...task,
    assignedTo: { id: assignedToId, fullName: nameOf(assignedToId) },
    createdBy: { fullName: nameOf(createdById) },
  });

  on('GET', '/tasks/users', () => users.map(({ id, fullName, email, role }) => ({ id, fullName, email, role })));

  on('GET', '/tasks', ({ user, query }) => {
    const view = query.get('view') ?? 'assigned';
    // Refused here because the filter below lets every task through for this view, whoever asks.
    if (view === 'all' && user.role !== 'ADMIN') throw new Refusal(403, 'Only administrators see every task.');
    return all
      .filter(({ assignedToId, createdById }) => {
        if (view === 'all') return true;
        // Any view other than "all" and "created" is treated as "assigned".
        return (view === 'created' ? createdById : assignedToId) === user.id;
      })
      .filter(({ status }) => matchesStatus(status, query.get('status') ?? 'ACTIVE'))
      .map(show);
  });

  // The new id counts on tasks never being removed from the list: after the nine samples comes
  // "task-10". Its order of 0 lies below the 1000 that the first place gets in a reordering. The
  // title is trimmed only for the check and stored as it was sent.
  on('POST', '/tasks', ({ user, body }) => {
    if (!body?.title?.trim()) throw new Refusal(400, 'Task title is required');
    if (!users.some(({ id }) => id === body.assignedToId)) throw new Refusal(400, 'Choose who does this task.');
    const task: StoredTask = {
      id: `task-${all.length + 1}`,
      title: body.title,
      description: body.description ?? null,
      status: 'OPEN',
      priority: body.priority ?? 'NORMAL',
      goalHorizon: body.goalHorizon ?? 'WEEKLY',
      dueDate: body.dueDate ? midnight(body.dueDate) : null,
      completedAt: null,
      createdAt: new Date().toISOString(),
      orderIndex: 0,
      assignedToId: body.assignedToId,
      createdById: user.id,
    };
    all.push(task);
    return show(task);
  });

  on('PATCH', '/tasks/reorder', ({ user, body }) => {
    const ids: string[] = Array.isArray(body?.taskIds) ? body.taskIds : [];
    // Places are numbered in steps of 1000: "task-3", "task-1" become 1000 and 2000. Tasks that
    // aren't named keep their number, and a body without a list changes nothing.
    for (const [index, id] of ids.entries()) findOwn(all, id, user).orderIndex = (index + 1) * 1000;
  });

  on('PATCH', '/tasks/:id', ({ user, params, body }) => {
    const task = findOwn(all, params.id, user);
    // A title or status that wasn't sent falls back to the stored one, so the checks below hold
    // for partial changes too. They all come before the assignment, so a refused request leaves
    // the task as it was.
    const { title = task.title, status = task.status } = body ?? {};
    if (!title.trim()) throw new Refusal(400, 'Task title is required');
    // Looks at own keys only; `in` would also accept inherited names such as "toString".
    if (!Object.hasOwn(TASK_STATUSES, status)) throw new Refusal(400, 'There is no such status.');
    // A task that is already done keeps its first completion time when it is edited again, and any
    // other status clears it. For the due date, leaving it out keeps the old one while null
    // removes it; in the other optional fields null keeps the old value.
    const isFinished = status === 'DONE';
    Object.assign(task, {
      title,
      status,
      description: body.description ?? task.description,
      assignedToId: body.assignedToId ?? task.assignedToId,
      priority: body.priority ?? task.priority,
      goalHorizon: body.goalHorizon ?? task.goalHorizon,
      dueDate: body.dueDate === undefined ? task.dueDate : body.dueDate && midnight(body.dueDate),
      completedAt: isFinished ? (task.completedAt ?? new Date().toISOString()) : null,
    });
    return show(task);
  });
};

/** A task that this user may change: given by them, or to them. */
function findOwn(all: StoredTask[], id: string | undefined, user: SampleUser): StoredTask {
  const task = all.find((other) => other.id === id);
  // A missing task is reported before ownership is looked at, since the check needs the task's two
  // people.
  if (!task) throw new Refusal(404, 'This task is gone.');
  const isOwn = user.role === 'ADMIN' || [task.assignedToId, task.createdById].includes(user.id);
  if (!isOwn) throw new Refusal(403, 'This is somebody else’s task.');
  return task;
}

/**
 * Keeps the calendar day as written, without converting time zones: "2024-03-05T18:30:00Z" and
 * "2024-03-05" both give "2024-03-05T00:00:00.000Z".
 */
function midnight(day: string): string {
  return `${day.slice(0, 10)}T00:00:00.000Z`;
}
