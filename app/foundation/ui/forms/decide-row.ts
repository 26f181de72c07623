import { hasGone } from '#app/foundation/service/has-gone.ts';
import { type Answer, type FailedAnswer, settleLostWrite } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';

type Id = string | number;

/** What `useServiceData` and `usePagedList` give of a list. For a single record: lists with one row. */
export type DecidedList<Row extends { id: Id }> = {
  /** The rows as they stand, read anew unless they have just come. */
  reloadIfOld: () => Promise<{ data?: readonly Row[]; isSuccess: boolean }>;
  /** Reads anew what the decision changes; `data` is the list that the row leaves by it. */
  reload: () => Promise<{ data?: readonly { id: Id }[]; isSuccess: boolean }>;
  /** Takes the row off at once, where the list can do that. */
  remove?: (id: Id & string) => void;
};

type Fact = string | number | boolean | null | undefined | readonly string[];
type Facts = Readonly<Record<string, Fact>>;

/**
 * What a decision rests on, by the words that the screen has for it. Of a list only what has come and gone is told:
 *
 *     const restsOn = (order: OrderRow) => ({ total: formatMoney(order.total), items: order.items.map(itemText) });
 */
export type RestsOn<Row> = (row: Row) => Facts;

type Decision<Row, Body> = {
  /** Names it over all that is told of it, since the person may have gone on by then: "Approval of QV-2145". */
  title?: string;
  restsOn: RestsOn<Row>;
  send: () => Promise<Answer<Body>>;
  /** Called before the lists are read anew, as to close a dialog once the service has answered. */
  onAnswer?: (answer: Answer<Body>) => void;
  /**
   * Words the refusal of a row that stays in its list. Without it the row says enough to whoever is still there. For any
   * failure, '' leaves it to the screen, which tells it elsewhere or asks on.
   */
  refused?: (refusal: FailedAnswer) => string;
};

type Decided<Body> = {
  /** Null where nothing was sent. */
  answer: Answer<Body> | null;
  /** The row has left its list, by this decision or somebody else's. */
  hasLeft: boolean;
};

/**
 * Decides about a row (approve, verify, reject …), on what the person sees of it:
 *
 *     const { answer, hasLeft } = await decideRow(order, orders, {
 *       restsOn: ({ total }) => ({ total: formatMoney(total) }),
 *       send: () => request(`/orders/${order.id}/reject`, { method: 'PATCH', json: { reason } }),
 *       refused: ({ message }) => message || 'Failed to reject',
 *     });
 *
 * `row` is the one that was on the screen. It is read anew first, and where it isn't as it was, that is told and nothing
 * sent. Afterwards the list is read anew whatever came of it: where someone else decided first, the row goes as if this
 * decision had been taken, so its refusal is told then; and a lost answer is none once the row has gone.
 */
export async function decideRow<Row extends { id: Id }, Body = unknown>(
  row: Row,
  list: DecidedList<Row>,
  { title, restsOn, send, onAnswer, refused }: Decision<Row, Body>,
): Promise<Decided<Body>> {
  const tellIfGone = watchPage(title);
  const found = await checkRows([row], list, restsOn, title === undefined ? title : () => title);
  if (!found.stand) return { answer: null, hasLeft: found.gone > 0 };
  const answer = await send();
  onAnswer?.(answer);
  const hasLeft = await settleDecision(answer, row.id, list, refused, title);
  // On its own page the row tells of a refusal without words, and the problem bar that no answer came.
  const words = answer.ok ? '' : refused?.(answer);
  if (!hasLeft && (words === undefined || (words && answer.status === null))) tellIfGone(answer);
  return { answer, hasLeft };
}

type Checked = {
  /** All of them are still as the person saw them. */
  stand: boolean;
  /** How many have left the list. */
  gone: number;
  /** False where it couldn't be read how they stand: a dialog about them may stay open for another try. */
  isRead: boolean;
};

/**
 * The first half of `decideRow`, for a whole selection: one read for all of them. Unless all still stand, that is told,
 * and none must be sent. `nameOf` says which row has changed; `idOf` tells rows apart that have no `id` of their own.
 *
 *     if (!(await checkRows(selected, bills, restsOn, ({ billNo }) => billNo)).stand) return;
 */
export async function checkRows<Row extends object>(
  rows: readonly Row[],
  { reloadIfOld }: { reloadIfOld: () => Promise<{ data?: readonly Row[]; isSuccess: boolean }> },
  restsOn: RestsOn<Row>,
  nameOf?: (row: Row) => string,
  idOf: (row: Row) => Id | undefined = (row) => (row as { id?: Id }).id,
): Promise<Checked> {
  const { data, isSuccess } = await reloadIfOld();
  // A single one's name stands over the message, several are told apart in it.
  const [one, ...others] = rows;
  const title = one && others.length === 0 ? nameOf?.(one) : undefined;
  const ownName = title === undefined ? nameOf : undefined;
  if (!isSuccess || !data) {
    showMessage("Nothing was sent: we couldn't check whether this is still as you see it. Please try again.", {
      title,
    });
    return { stand: false, gone: 0, isRead: false };
  }
  const latest = new Map(data.map((row) => [idOf(row), row]));
  const gone = rows.filter((row) => !latest.has(idOf(row)));
  const changes = rows.flatMap((row) => {
    const now = latest.get(idOf(row));
    const name = ownName ? `${ownName(row)}: ` : '';
    return now ? changedFacts(restsOn(row), restsOn(now)).map((fact) => name + fact) : [];
  });
  if (gone.length + changes.length === 0) return { stand: true, gone: 0, isRead: true };
  const names = ownName ? ` (${gone.map(ownName).join(', ')})` : '';
  const lines = [
    ...(gone.length > 0 ? [`This has already been dealt with${names}.`] : []),
    ...(changes.length > 0 ? ['This has changed since you saw it:', ...changes] : []),
    `Nothing was sent.${changes.length > 0 ? ' Check it, then decide again.' : ''}`,
  ];
  showMessage(lines.join('\n'), { title });
  return { stand: false, gone: gone.length, isRead: true };
}

/** "amount was ₹17,500, is ₹1,750 now" */
function changedFacts(before: Facts, now: Facts): string[] {
  return Object.entries(before).flatMap(([name, was]) => {
    const is = now[name];
    if (isList(was) && isList(is)) return changedList(name, was, is);
    return was === is ? [] : `${name} was ${inWords(was)}, is ${inWords(is)} now`;
  });
}

/** "items: also 250 × Sticker, no longer 200 × Sticker" */
function changedList(name: string, was: readonly string[], is: readonly string[]): string[] {
  const [came, gone] = [without(is, was), without(was, is)];
  const changes = [
    ...(came.length > 0 ? [`also ${came.join(', ')}`] : []),
    ...(gone.length > 0 ? [`no longer ${gone.join(', ')}`] : []),
  ];
  return changes.length > 0 ? [`${name}: ${changes.join(', ')}`] : [];
}

/** Of what stands there several times, as many are left as the others lack. */
function without(entries: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return entries.filter((entry) => {
    const place = left.indexOf(entry);
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

function isList(fact: Fact): fact is readonly string[] {
  return Array.isArray(fact);
}

function inWords(fact: Fact): string {
  if (typeof fact === 'boolean') return fact ? 'yes' : 'no';
  return fact === null || fact === undefined || fact === '' ? 'empty' : String(fact);
}

/** The last part of `decideRow`, for a screen that sends in its own order what `checkRows` has found unchanged. */
export async function settleDecision(
  answer: Answer<unknown>,
  id: Id,
  { remove, reload }: Pick<DecidedList<never>, 'remove' | 'reload'>,
  refused?: (refusal: FailedAnswer) => string,
  title?: string,
): Promise<boolean> {
  if (answer.ok) {
    remove?.(id as Id & string);
    await reload();
    return true;
  }
  const isRefused = answer.status !== null;
  // Nothing was sent.
  if (!isRefused && !answer.isLost) return false;
  const words = isRefused && refused?.(answer);
  if (words) showMessage(words, { title });
  const { data, isSuccess } = await reload();
  const hasLeft = hasGone({ data, isSuccess }, id);
  if (hasLeft && answer.isLost) settleLostWrite();
  if (hasLeft && isRefused && !words) showMessage(answer.message || 'This has already been dealt with.', { title });
  return hasLeft;
}
