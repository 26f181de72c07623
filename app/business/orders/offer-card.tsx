import { Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { isExpired, type OfferCode } from './offers.ts';

type OfferCardProps = {
  offer: Pick<OfferCode, 'code' | 'description' | 'isActive' | 'validFrom' | 'validTo'>;
  /** Between its code and whether it holds now. */
  marks: ReactNode;
  /** After whether it holds. */
  note?: ReactNode;
  /** The button that switches it. */
  switchText: string;
  isBusy: boolean;
  onSwitch: () => void;
  /** Absent on one that can't be deleted. */
  onDelete?: () => void;
  /** What it does, under its own words. */
  children: ReactNode;
};

/** An offer for whole orders or a code for single items, as those who keep them see it. */
export function OfferCard({ offer, marks, note, switchText, isBusy, onSwitch, onDelete, children }: OfferCardProps) {
  const { code, description, isActive, validFrom, validTo } = offer;
  const hasEnded = isExpired(offer);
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
            {code}
          </code>
          {marks}
          <Badge tone={isActive && !hasEnded ? 'green' : 'grey'}>
            {hasEnded ? 'Expired' : isActive ? 'Active' : 'Inactive'}
          </Badge>
          {note}
        </div>
        {description && <p className="break-words">{description}</p>}
        {children}
        {(validFrom || validTo) && (
          <p className="text-slate-500 text-xs">
            Valid: {formatDate(validFrom) || '—'} → {formatDate(validTo) || 'No end date'}
          </p>
        )}
      </div>
      <div className="flex items-center gap-1">
        <Button small busy={isBusy} onClick={onSwitch}>
          {switchText}
        </Button>
        {onDelete && (
          <IconButton label={`Delete ${code}`} disabled={isBusy} onClick={onDelete}>
            <Trash2 className="size-4" aria-hidden />
          </IconButton>
        )}
      </div>
    </li>
  );
}
