import { Trash2 } from 'lucide-react';
import { isExpired, type OfferCode } from '#app/business/orders/offers.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type OfferCodeCardProps = {
  code: OfferCode;
  nameOf: (productId: string) => string;
  isBusy: boolean;
  onSwitch: () => void;
  onDelete: () => void;
};

export function OfferCodeCard({ code, nameOf, isBusy, onSwitch, onDelete }: OfferCodeCardProps) {
  const { isActive, discountAmount, validFrom, validTo, productIds } = code;
  const hasEnded = isExpired(code);
  const isCombo = code.offerType === 'COMBO_DISCOUNT';
  return (
    <li
      className={classNames(
        'flex flex-wrap items-start gap-3 rounded-lg border border-slate-200 p-3',
        (hasEnded || !isActive) && 'bg-slate-50 text-slate-500',
      )}
    >
      <div className="flex min-w-0 flex-1 basis-60 flex-col gap-1.5">
        <div className="flex flex-wrap items-center gap-1.5">
          <code className="max-w-full break-all rounded bg-slate-200 px-2 py-0.5 font-semibold text-slate-900">
            {code.code}
          </code>
          <Badge tone={isCombo ? 'amber' : 'purple'}>{isCombo ? 'Combo Discount' : 'Free Item'}</Badge>
          {Boolean(Number(discountAmount)) && <Badge tone="orange">−₹{formatNumber(discountAmount)}</Badge>}
          <Badge tone={isActive && !hasEnded ? 'green' : 'grey'}>
            {hasEnded ? 'Expired' : isActive ? 'Active' : 'Inactive'}
          </Badge>
        </div>
        {code.description && <p className="break-words">{code.description}</p>}
        {code.notes && <p className="break-words text-slate-500">📋 {code.notes}</p>}
        <div className="flex flex-wrap gap-1">
          {productIds?.length ? (
            productIds.map((id) => <Badge key={id}>{nameOf(id)}</Badge>)
          ) : (
            <Badge>All products</Badge>
          )}
        </div>
        {(validFrom || validTo) && (
          <p className="text-slate-500 text-xs">
            Valid: {validFrom ? formatDate(validFrom) : '—'} → {validTo ? formatDate(validTo) : 'No end date'}
          </p>
        )}
      </div>
      <div className="flex items-center gap-1">
        <Button small busy={isBusy} onClick={onSwitch}>
          {isActive ? 'Disable' : 'Enable'}
        </Button>
        <IconButton label={`Delete ${code.code}`} disabled={isBusy} onClick={onDelete}>
          <Trash2 className="size-4" aria-hidden />
        </IconButton>
      </div>
    </li>
  );
}
