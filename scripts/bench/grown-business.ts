import { families } from '#sandbox/families.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import type { Call, Family } from '#sandbox/service.ts';
import { goDown, timeButton, timeEmptied, timeTab, timeTyping, timeUntilPainted } from './actions.ts';
import type { Screen } from './screens.ts';

/** How many rows these lists have after some years. */
const ROWS: Record<string, number> = {
  '/crm/leads': 10_000,
  '/crm/leads/today-followups': 501,
  '/call-compliance/not-contacted': 3000,
  '/complaints': 3000,
  '/loyalty/customers': 5000,
  '/marketing/contacts': 20_000,
  '/tasks': 1500,
};

/** The sandbox of a business that has grown. */
export function grownSandbox(): Sandbox {
  return new Sandbox(families.map(grow));
}

/** The same family with longer answers. Each is written once: the bench measures the pages, not the service. */
function grow(family: Family): Family {
  return (on, store) =>
    family((method, path, handler, options) => {
      const count = method === 'GET' ? ROWS[path] : undefined;
      if (!count) return on(method, path, handler, options);
      const written = new Map<string, string>();
      const answer = (call: Call) => {
        const query = String(call.query);
        const text = written.get(query) ?? JSON.stringify(repeat(handler(call), count));
        written.set(query, text);
        return new Response(text, { headers: { 'Content-Type': 'application/json' } });
      };
      on(method, path, answer, options);
    }, store);
}

type Row = { id?: string; customerId?: string };

/** The first rows stay those of the sandbox, which can be changed there. */
function repeat(answer: unknown, count: number): unknown {
  if (!Array.isArray(answer)) return { items: repeat((answer as { items: Row[] }).items, count) };
  const rows: Row[] = answer;
  return Array.from({ length: rows.length && count }, (_, index) => {
    const row = rows[index % rows.length] as Row;
    const idName = row.id === undefined ? 'customerId' : 'id';
    return index < rows.length ? row : { ...row, [idName]: `${row[idName]}-${index}` };
  });
}

const TICKET = 'main section li a';
/** Its tick box, in the table and on the cards. */
const LEAD = '[role=tabpanel] [data-own-press] [type=checkbox]';
const TASK = 'main [aria-label=Tasks] > li';

/** Each is measured with the sandbox's few records and with those of the grown business, on a desk and on a phone. */
export const GROWN_SCREENS: Screen[] = [
  {
    name: 'Complaints',
    path: '/complaints',
    answers: {},
    firstRow: TICKET,
    actions: {
      'press on "Table"': (page) => timeButton(page, 'Table', 'tbody tr'),
      'press on "Board"': (page) => timeButton(page, 'Board', TICKET),
      'back from a ticket': async (page) => {
        await page.locator(TICKET).first().click();
        await page.getByRole('heading', { name: 'Description' }).waitFor();
        await page.waitForLoadState('networkidle');
        const back = page.getByRole('link', { name: 'Back to Complaints' });
        return timeUntilPainted(page, 'pointerdown', () => back.click(), TICKET);
      },
    },
  },
  {
    name: 'Marketing',
    path: '/marketing',
    answers: {},
    firstRow: 'main h3',
    actions: {
      'press on "Contacts"': (page) => timeTab(page, 'Contacts', '[aria-label=Contacts] li'),
    },
  },
  {
    name: 'Leads',
    path: '/crm',
    answers: {},
    firstRow: LEAD,
    actions: {
      'press on "Follow-ups"': (page) => timeTab(page, 'Follow-ups', '[role=tabpanel] li', 'View'),
      'press on "Not Contacted"': (page) => timeTab(page, 'Not Contacted', '[role=tabpanel] tbody tr', 'WA'),
      'press on "Kanban"': (page) => timeTab(page, 'Kanban', '[role=tabpanel] section li'),
      'press on "List"': (page) => timeTab(page, 'List', LEAD),
      'search emptied': (page) => timeEmptied(page, LEAD),
      'a status changed': async (page) => {
        const status = page.locator('tbody select').first();
        // The cards of a phone have none.
        if (!(await status.isVisible())) return Number.NaN;
        const next = (await status.inputValue()) === 'CONTACTED' ? 'NEW' : 'CONTACTED';
        return timeUntilPainted(
          page,
          'change',
          () => status.selectOption(next),
          'tbody tr:first-child [aria-busy=false]:has(select)',
        );
      },
    },
  },
  {
    name: 'Loyalty',
    path: '/loyalty',
    answers: {},
    firstRow: 'main tbody tr',
    actions: {
      'search emptied': (page) => timeEmptied(page, 'main tbody tr'),
    },
  },
  {
    name: 'Tasks',
    path: '/tasks',
    answers: {},
    firstRow: TASK,
    actions: {
      'key in the editor of the 200th': async (page) => {
        await goDown(page, TASK, 200);
        // More may come below it meanwhile.
        const task = page.locator(TASK).nth((await page.locator(TASK).count()) - 1);
        await task.getByRole('button', { name: 'Edit' }).click();
        return timeTyping(page, task.getByLabel('Title'));
      },
    },
  },
];
