/*
 * Joins the balance and the movements of the sticker stock in one tab, with three forms between
 * them that change the stock. Both loads go through useTogether, so the card, the forms and the
 * history draw on one data object and one reload. The forms share a set of callbacks: they report
 * to useOutcome, whose texts OutcomeBars shows, and call reload so that balance and history follow
 * a booking.
 */
import { useState } from 'react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTogether } from '#app/foundation/service/use-together.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { footBar } from '#app/foundation/ui/page/edge-bars.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { readStickerTransactions } from '#app/production/paper-inventory/records.ts';
import { StickerMovements } from './sticker-movements.tsx';
import { AddStock, AdjustStock, UseStock } from './stock-actions.tsx';

/**
 * A balance of 49 warns, one of 50 doesn't.
 */
const LOW_BELOW = 50;

/** The office's own sticker sheets. What is typed here goes with the tab. */
export function StickerStockTab() {
  const balance = useServiceData('/paper-inventory/inhouse-sticker/balance', { accept: readBalance });
  const movements = useServiceData('/paper-inventory/inhouse-sticker/transactions', {
    accept: readStickerTransactions,
  });
  const stock = useTogether({ balance, movements });
  const outcome = useOutcome();
  // What is typed outlives a reload, also while nothing could be loaded yet.
  const [isOpen, setIsOpen] = useState(false);
  // Setting state while rendering works here because the condition is false on the next pass.
  // Nothing sets isOpen back, so a later reload doesn't swap the forms for Loading, which would
  // unmount them and lose their text. A first load that ends in failure opens the tab as well.
  if (!isOpen && !stock.isReloading) setIsOpen(true);

  if (!isOpen) return <Loading />;
  // onStart clears the failure but not the last success, which goes when its mark does.
  const actions = {
    onDone: outcome.succeed,
    onFail: (text: string) => outcome.failure.tell('Sticker stock', text),
    onStart: outcome.failure.clear,
    reload: stock.reload,
  };
  return (
    <div className="flex flex-col gap-4">
      <FailedLoad loads={{ 'the sticker stock': stock }} />
      <BalanceCard balance={stock.data?.balance} />
      <div className="grid grid-cols-3 gap-4 phone:grid-cols-1">
        <AddStock {...actions} />
        <UseStock {...actions} />
        <AdjustStock {...actions} balance={stock.data?.balance} />
      </div>
      <OutcomeBars outcome={outcome} />
      <StickerMovements movements={stock.data?.movements} isReloading={stock.isReloading} onRefresh={stock.reload} />
    </div>
  );
}

/**
 * An absent balance shows a dash and no warning, so that a failed load doesn't look like an empty
 * stock. A balance of 0 is shown as a number and does warn.
 */
function BalanceCard({ balance }: { balance: number | undefined }) {
  return (
    <section className="flex flex-wrap items-center justify-between gap-4 rounded-xl border border-slate-200 bg-white p-4">
      <div>
        <h2 className="font-semibold text-base text-slate-900">In-House Sticker Stock</h2>
        <p className="text-slate-600">12×18 inch sticker sheets — office print jobs</p>
      </div>
      <div className="text-right phone:text-left">
        <p className="font-semibold text-3xl text-slate-900 tabular-nums">
          {balance === undefined ? '—' : formatNumber(balance)}
        </p>
        <p className="text-slate-500 text-xs">sheets available</p>
        {balance !== undefined && balance < LOW_BELOW && (
          <p className="font-medium text-orange-800">Low stock — reorder soon</p>
        )}
      </div>
    </section>
  );
}

/** They stay in sight, and move no box that somebody is about to press. */
function OutcomeBars({ outcome: { failure, success } }: { outcome: ReturnType<typeof useOutcome> }) {
  // Both bars can stand at once, as when a form refuses its input while the last success is still
  // marked.
  if (!failure.text && !success) return null;
  return (
    <div ref={footBar} className="layer-page sticky bottom-[calc(var(--page-bottom)+0.5rem)] flex flex-col gap-2">
      {failure.text && (
        <ClosableNotice tone="error" onClose={() => failure.clear()}>
          {failure.text}
        </ClosableNotice>
      )}
      {success && <Notice tone="success">{success}</Notice>}
    </div>
  );
}

/** How the last action went. */
function useOutcome() {
  const [success, setSuccess] = useState('');
  const doneMark = useDoneMark(3000);
  return {
    failure: useFailure(),
    success: doneMark.isShown ? success : null,
    // The text stays in state after the mark has gone; isShown alone decides whether success is
    // that text or null.
    succeed: (text: string) => {
      setSuccess(text);
      doneMark.show();
    },
  };
}

function readBalance(answer: { balanceSheets?: number }): number {
  // An answer without the record is a failed load, not an empty store.
  if (answer === null || typeof answer !== 'object') throw new TypeError('The answer is no balance.');
  return readAmount(answer.balanceSheets) ?? 0;
}
