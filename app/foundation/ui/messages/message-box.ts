import { whenTypingRests } from '#app/foundation/ui/page/typing.ts';

/**
 * Messages and questions that stop the person, not the page:
 *
 *     if (await askQuestion('Delete this slab?', { yes: 'Delete', danger: true })) …
 *     await askQuestion('Orders are not affected.', { title: 'Remove this step?', yes: 'Remove', danger: true });
 *     await showMessage('The service refused the payment.');
 *     const reason = await askText('Why is this order cancelled?', { multiline: true });
 *     const order = await askWhich('These are of today.', orders, { nameOf: ({ orderNo }) => orderNo });
 *
 * The host at the root of the product shows them, one after another.
 */

export type MessageBox = {
  id: number;
  /** Stands over the text. */
  title?: string;
  text: string;
  /** Absent in a plain message, which has only "OK". */
  question?: { yes: string; no: string; danger: boolean };
  /** Stands over the box that is open, and doesn't wait for its answer. */
  over?: boolean;
  /** Present in a question that is answered with a text. */
  field?: { value: string; multiline: boolean; onChange: (text: string) => void };
  /** Present in a question of which one it is: a button for each stands over the others. */
  choices?: readonly { name: string; onChoose: () => void }[];
  answer: (yes: boolean) => void;
};

let waiting: readonly MessageBox[] = [];
let lastId = 0;
const readers = new Set<() => void>();

export async function showMessage(text: string, { title }: { title?: string } = {}): Promise<void> {
  await open({ title, text });
}

export function askQuestion(
  text: string,
  { title, yes = 'OK', no = 'Cancel', danger = false, signal }: AskQuestionOptions = {},
): Promise<boolean> {
  return open({ title, text, question: { yes, no, danger } }, signal);
}

/** Asks before a slip closes a window. */
export function askToClose(lost = "What you changed isn't saved.", signal?: AbortSignal): Promise<boolean> {
  const question = { yes: 'Close', no: 'Go back', danger: true };
  return open({ title: 'Close this?', text: lost, question, over: true }, signal);
}

type AskQuestionOptions = {
  /** The question in a few words, when the text tells what comes of it. */
  title?: string;
  yes?: string;
  no?: string;
  danger?: boolean;
  /** Takes the question back, as if it were answered with no, once there is nothing left to ask. */
  signal?: AbortSignal;
};

/**
 * Asks for a text, where a description says "prompt": the typed text without blanks around it, or null after "Cancel".
 *
 *     const awb = await askText('Enter the real AWB:', { value: shipment.trackingNumber });
 *     if (!awb) return;
 */
export async function askText(
  text: string,
  { title, value, multiline = false, yes = 'OK', no = 'Cancel' }: AskTextOptions = {},
): Promise<string | null> {
  let typed = value ?? '';
  const field = {
    value: typed,
    multiline,
    onChange: (changed: string) => {
      typed = changed;
    },
  };
  return (await open({ title, text, question: { yes, no, danger: false }, field })) ? typed.trim() : null;
}

type AskTextOptions = {
  /** Stands over the text. */
  title?: string;
  /** Stands in the field at first. */
  value?: string | null;
  /** Takes several lines; Enter then begins a new one. */
  multiline?: boolean;
  yes?: string;
  no?: string;
};

/** Asks which one of several it is: null for none of them, undefined where the question is left open. */
export async function askWhich<Item>(
  text: string,
  items: readonly Item[],
  { title, nameOf, none = 'None of these' }: AskWhichOptions<Item>,
): Promise<Item | null | undefined> {
  let chosen: Item | null = null;
  const choices = items.map((item) => ({
    name: nameOf(item),
    onChoose: () => {
      chosen = item;
    },
  }));
  const isAnswered = await open({
    title,
    text,
    question: { yes: none, no: 'Cancel', danger: false },
    choices,
  });
  return isAnswered ? chosen : undefined;
}

type AskWhichOptions<Item> = {
  /** Stands over the text. */
  title?: string;
  /** What the item's button says, each something else. */
  nameOf: (item: Item) => string;
  /** What the button for none of them says. */
  none?: string;
};

export function getMessageBoxes(): readonly MessageBox[] {
  return waiting;
}

export function subscribeMessageBoxes(onChange: () => void): () => void {
  readers.add(onChange);
  return () => readers.delete(onChange);
}

function open(box: Omit<MessageBox, 'id' | 'answer'>, signal?: AbortSignal): Promise<boolean> {
  return new Promise((resolve) => {
    const id = ++lastId;
    const answer = (yes: boolean) => {
      setWaiting(waiting.filter((other) => other.id !== id));
      resolve(yes);
    };
    signal?.addEventListener('abort', () => answer(false));
    // An answer can come late, when the person types somewhere else: the next blank would press "OK" unseen.
    whenTypingRests(() => {
      if (!signal?.aborted) setWaiting([...waiting, { ...box, id, answer }]);
    });
  });
}

function setWaiting(next: readonly MessageBox[]): void {
  waiting = next;
  for (const onChange of readers) onChange();
}
