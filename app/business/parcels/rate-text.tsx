import { formatMoney, formatNumber, type MoneyDecimals } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { type CourierRate, RATE_PROVIDER_BADGE, rateProvider } from './carriers.ts';

/** What stands on the tile of a quote: who would carry the parcel, for how much, and how fast. */
export function RateText({ rate, decimals }: { rate: CourierRate; decimals?: MoneyDecimals }) {
  const provider = rateProvider(rate);
  return (
    <>
      <span className="flex max-w-full flex-wrap items-center justify-center gap-1 break-words">
        {rate.carrierName}
        {provider && <Badge tone={RATE_PROVIDER_BADGE[provider]}>{provider.toUpperCase()}</Badge>}
      </span>
      <span className="tabular-nums">
        <strong>{formatMoney(rate.amount, decimals)}</strong> ~{formatNumber(rate.estimatedDays)}d
      </span>
    </>
  );
}
