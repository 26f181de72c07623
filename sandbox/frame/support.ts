/*
 * Keeps questions with their messages in memory and lets users ask, read and reply. The handlers
 * share one array that starts with the two samples, newest first, and they change its objects in
 * place, so a reply shows in the list and in the single question at once. A new question and a
 * reply both pass through the same writing step, which numbers the message and sets the ticket's
 * state and time.
 */
import type { SupportMessage, SupportTicket } from '#app/admin/help/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

type Question = { ticket: SupportTicket; messages: SupportMessage[] };

/** Questions to the platform: one answered, one closed. */
export const sampleQuestions = (): Question[] => [
  {
    ticket: {
      id: 2,
      subject: 'How do I add a second bank account?',
      category: 'question',
      priority: 'normal',
      status: 'waiting',
      reporter_name: 'Joseph Dsouza',
      created_at: instant(4, 10.7),
      updated_at: instant(4, 14.25),
    },
    messages: [
      {
        id: 3,
        kind: 'company',
        author_name: 'Joseph Dsouza',
        body: 'We opened a new account.\nWhere do I enter it?',
        created_at: instant(4, 10.7),
      },
      {
        id: 4,
        kind: 'team',
        author_name: 'Tollarex',
        body: 'Under Settings, in "Payment Accounts".',
        created_at: instant(4, 14.25),
      },
    ],
  },
  {
    ticket: {
      id: 1,
      subject: 'Invoice PDF shows the old address',
      category: 'problem',
      priority: 'urgent',
      status: 'closed',
      reporter_name: 'Asha Menon',
      created_at: instant(31, 14.5),
      updated_at: instant(30, 12),
    },
    messages: [
      {
        id: 1,
        kind: 'company',
        author_name: 'Asha Menon',
        body: 'The address on invoices is the old one.',
        created_at: instant(31, 14.5),
      },
      {
        id: 2,
        kind: 'team',
        author_name: 'Tollarex',
        body: 'It is taken from the company profile. It shows the new one now.',
        created_at: instant(30, 12),
      },
    ],
  },
];

/** The platform's help desk. */
export const support: Family = (on, store) => {
  const questions = store.use(sampleQuestions);
  // The id from the path is text, so the ticket's number is compared as text too. Callers needn't
  // check the result, as an unknown id throws.
  const find = (id: string | undefined) => {
    const question = questions.find(({ ticket }) => String(ticket.id) === id);
    if (!question) throw new Refusal(404, 'This question no longer exists.');
    return question;
  };
  const write = ({ ticket, messages }: Question, author: string, body: string) => {
    const now = new Date().toISOString();
    // Message ids run across all questions: after the samples' 1 to 4 comes 5. The 0 makes the
    // first id 1 when there are no messages, where Math.max alone would give -Infinity.
    const id = 1 + Math.max(0, ...questions.flatMap((question) => question.messages.map((message) => message.id)));
    messages.push({ id, kind: 'company', author_name: author, body, created_at: now });
    // A reply opens a closed question again.
    Object.assign(ticket, { status: 'open', updated_at: now });
  };

  on('GET', '/support/status', () => ({ enabled: true }));
  on('GET', '/support/tickets', () => ({ tickets: questions.map(({ ticket }) => ticket) }));
  on('POST', '/support/tickets', ({ body, user }) => {
    const { category, subject, body: text, priority } = body ?? {};
    // Checked before anything is stored, so a refused question leaves no empty ticket behind.
    if (!subject || !text) throw new Refusal(400, 'Write what you need help with.');
    const id = 1 + Math.max(0, ...questions.map(({ ticket }) => ticket.id));
    const created_at = new Date().toISOString();
    const ticket = { id, subject, category, priority, status: 'open', reporter_name: user.fullName, created_at };
    const question: Question = { ticket: { ...ticket, updated_at: created_at }, messages: [] };
    // Put in front, to keep the newest first. The text then becomes the first message, which also
    // sets updated_at again.
    questions.unshift(question);
    write(question, user.fullName, text);
    return { id };
  });
  on('GET', '/support/tickets/:id', ({ params }) => find(params.id));
  on('POST', '/support/tickets/:id/messages', ({ params, body, user }) => {
    if (!body?.body) throw new Refusal(400, 'Write something.');
    // An unknown id throws in find before anything is written. An empty text is refused earlier
    // still, so it gets 400 even when the question doesn't exist.
    write(find(params.id), user.fullName, body.body);
    return null;
  });
};
