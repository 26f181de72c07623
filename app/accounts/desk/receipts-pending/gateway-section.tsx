/*
 * Shows how the Razorpay connection stands, and below it the payments that the statement's search
 * has found. The notices for a failed sync, a failed load and a running search are each decided on
 * their own, so one doesn't hide another. A chosen payment goes to the parent through onMatch;
 * nothing is matched here.
 */
import { RefreshCw } from 'lucide-react';
import type { RazorpayPayment, RazorpaySyncStatus } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { useGatewayStatement, useGatewaySync } from '#app/accounts/desk/gateway-payments/use-gateway-statement.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { CandidateTable } from './candidate-table.tsx';

type GatewaySectionProps = {
  receipt: ReceiptRow;
  /**
   * Searched by the parent, which also reads it again after a sync.
   */
  statement: ReturnType<typeof useGatewayStatement>;
  syncing: ReturnType<typeof useGatewaySync>;
  /**
   * Rests the matching alone; the sync button goes by `syncing`.
   */
  busy: boolean;
  onMatch: (payment: RazorpayPayment) => void;
};

/** The online payments that can be the receipt's money. */
export function GatewaySection({ receipt, statement, syncing, busy, onMatch }: GatewaySectionProps) {
  const { payments, failure, status, isLoading } = statement;
  // The sentence for an empty result repeats the range of `gatewaySearch` in words, so the two
  // have to change together. It needs a list that is there and empty: without one, nothing is
  // claimed to be missing.
  return (
    <section className="flex flex-col gap-2">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <h3 className="font-semibold">Razorpay</h3>
        <span className="min-w-0 flex-1 text-slate-500">{connectionText(status)}</span>
        {status?.configured && (
          <Button small busy={syncing.isSyncing} busyText="Syncing..." onClick={syncing.sync}>
            <RefreshCw className="size-4" aria-hidden /> Sync now
          </Button>
        )}
      </div>
      {status?.lastError && <Notice tone="warning">{`Last sync error: ${status.lastError}`}</Notice>}
      {failure && <Notice tone="error">{`Could not load Razorpay payments: ${failure}`}</Notice>}
      {isLoading && <p className="text-slate-500">Searching Razorpay...</p>}
      {payments?.length === 0 && status?.configured && (
        <p className="text-slate-600">
          {`No Razorpay payment of exactly ${formatMoney(receipt.amount)} from 7 days before to 1 day after this receipt.`}
        </p>
      )}
      {payments && payments.length > 0 && (
        <CandidateTable payments={payments} receiptId={receipt.id} busy={busy} onMatch={onMatch} />
      )}
    </section>
  );
}

/**
 * Empty as long as no status is there, so the heading then stands alone.
 */
function connectionText(status: RazorpaySyncStatus | null): string {
  if (!status) return '';
  if (!status.configured) return 'not connected (add RAZORPAY_KEY_ID / RAZORPAY_KEY_SECRET on the server)';
  const time = formatDate(status.lastSyncAt, 'day month time');
  // Without a time the empty text itself is returned, instead of a "synced" with nothing behind
  // it.
  return time && `synced ${time}`;
}
