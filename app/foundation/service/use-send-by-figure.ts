import type { Answer } from './request.ts';
import { askToSendAgain, type Found, type Reading, type SentOnce, sendOnce, tellReading } from './send-once.ts';
import { type KeptTries, triesOf, useTries } from './use-tries.ts';

type Figure<Sent> = {
  /** Names the figure, as in "Paid to this vendor". */
  name: string;
  /**
   * Reads it; `{ data: null }` where there is none for what is sent. Before it is sent, one that the page has just loaded
   * will do.
   */
  read: (sent: Sent, isBefore: boolean) => Promise<Reading<number>>;
  /** By how much it grows; 1 without it. */
  growth?: (sent: Sent) => number;
  format?: (figure: number) => string;
  /** For a screen that sends about many: tells one's tries from another's. */
  keyOf?: (sent: Sent) => string;
  /** For what is typed in a dialog and outlives it: kept by the page with it. */
  tries?: KeptTries;
};

/**
 * As `useSendNew`, for what stands in no list, but lets a figure grow:
 *
 *     const sendPayment = useSendByFigure<VendorPayment>({
 *       name: 'Paid to this vendor',
 *       read: ({ vendorId }) => readPaid(vendorId),
 *       growth: ({ amount }) => amount,
 *     });
 *     const answer = await sendPayment(json, () => request('/accounts/vendor-payments', { json }));
 *
 * Grown by just that, it has arrived. Where it has grown by anything else, as when a colleague has paid too, only the
 * person can tell, and is asked.
 */
export function useSendByFigure<Sent>(figure: Figure<Sent>) {
  const { name, read, growth = () => 1, format = String, keyOf = () => '' } = figure;
  const own = useTries();
  const all = figure.tries ?? own;

  const find = async (sent: Sent, before: number): Promise<Found<true>> => {
    const now = tellReading(await read(sent, false));
    if (now === undefined) return 'unsure';
    if (now === null) return askToSendAgain();
    const own = growth(sent);
    const isGrownBy = (sum: number) => Math.abs(now - before - sum) < 0.01;
    if (isGrownBy(0)) return 'missing';
    if (isGrownBy(own)) return { arrived: true, row: true };
    const figures = `${name}: ${format(before)} before your last try, ${format(now)} now. You sent ${format(own)}`;
    return askToSendAgain(isGrownBy(2 * own) ? `${figures}, which may have arrived twice.` : `${figures}.`);
  };

  const readBefore = async (sent: Sent) => tellReading(await read(sent, true));
  return <Body>(sent: Sent, send: () => Promise<Answer<Body>>): Promise<SentOnce<Body, true>> =>
    sendOnce(triesOf<Sent, number>(all, keyOf(sent)), { readBefore, find }, sent, send);
}
