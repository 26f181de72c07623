/**
 * Messages and questions that stop the person, not the page:
 *
 *     if (await askQuestion('Delete this slab?', { yes: 'Delete', danger: true })) …
 *     await showMessage('The service refused the payment.');
 *
 * The host at the root of the product shows them, one after another.
 */

export type MessageBox = {
  id: number;
  text: string;
  /** Absent in a plain message, which has only "OK". */
  question?: { yes: string; no: string; danger: boolean };
  answer: (yes: boolean) => void;
};

let waiting: readonly MessageBox[] = [];
let lastId = 0;
const readers = new Set<() => void>();

export async function showMessage(text: string): Promise<void> {
  await open(text);
}

export function askQuestion(
  text: string,
  { yes = 'OK', no = 'Cancel', danger = false }: { yes?: string; no?: string; danger?: boolean } = {},
): Promise<boolean> {
  return open(text, { yes, no, danger });
}

export function getMessageBoxes(): readonly MessageBox[] {
  return waiting;
}

export function subscribeMessageBoxes(onChange: () => void): () => void {
  readers.add(onChange);
  return () => readers.delete(onChange);
}

function open(text: string, question?: MessageBox['question']): Promise<boolean> {
  return new Promise((resolve) => {
    const id = ++lastId;
    const answer = (yes: boolean) => {
      setWaiting(waiting.filter((box) => box.id !== id));
      resolve(yes);
    };
    setWaiting([...waiting, { id, text, question, answer }]);
  });
}

function setWaiting(next: readonly MessageBox[]): void {
  waiting = next;
  for (const onChange of readers) onChange();
}
