/*
 * Draws one entry of an order's journey as a list item: a dot on the line, the time, a body and
 * who did it. The entry's kind, settled before by readJourney, picks both the body and the colour
 * of the dot, so a new kind has to be handled in both places.
 */
import { codeText } from '#app/business/orders/vocabularies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import {
  type JourneyEntry,
  type SheetEntry,
  STATUS_LOG_EVENT_TYPES,
  type StatusLog,
  sheetEventTone,
  stepLook,
} from './status-log.ts';

/** One thing that happened: what, by whom and when. */
export function JourneyLine({ entry }: { entry: JourneyEntry }) {
  // A check on kind narrows entry too, so SheetProgress can be given the whole entry with its
  // event, line and details.
  const { log, kind } = entry;
  // The reason stands in brackets for status entries alone. The line of a sheet entry can be the
  // reason itself, which would then show twice.
  return (
    <li className="relative">
      <span
        aria-hidden
        className={classNames(
          '-left-[calc(1rem+6px)] absolute top-1.5 size-2.5 rounded-full ring-2 ring-white',
          dotColour(entry),
        )}
      />
      {/* What is written beside and under it has the full width. */}
      <time dateTime={log.changedAt} className="float-right ml-3 text-slate-500 text-xs">
        {formatDate(log.changedAt, 'day month time')}
      </time>
      <div className="space-y-1 break-words">
        {kind === 'payment' && <PaymentReceived log={log} />}
        {kind === 'sheet' && <SheetProgress entry={entry} />}
        {kind === 'status' && <StatusStep from={log.fromStatus} to={log.toStatus} />}
        <p className="text-slate-600 text-xs">
          by <strong className="font-semibold text-slate-900">{log.changedBy}</strong>
          {kind === 'status' && log.reason && <em> ({log.reason})</em>}
        </p>
      </div>
    </li>
  );
}

/**
 * Kind is checked before status, because payment and sheet logs carry a toStatus as well and would
 * otherwise be coloured as status steps.
 */
function dotColour({ kind, log: { toStatus } }: JourneyEntry): string {
  if (kind === 'payment') return 'bg-emerald-500';
  if (kind === 'sheet') return 'bg-indigo-500';
  return stepLook(toStatus).dot;
}

/**
 * The entry became a payment by its metadata's eventType, so metadata is there; the optional
 * chaining only satisfies the type, which lets it be missing.
 */
function PaymentReceived({ log: { metadata } }: { log: StatusLog }) {
  return (
    <p className="flex flex-wrap items-center gap-2">
      <Badge tone="emerald">{STATUS_LOG_EVENT_TYPES.PAYMENT_RECORDED.label}</Badge>
      {formatMoney(metadata?.amount, 'up-to-two')} ({codeText(metadata?.method)})
    </p>
  );
}

/** "from → to", or only where it went when it came from nowhere else. */
function StatusStep({ from, to }: { from?: string | null; to: string }) {
  // An equal pair counts as no move: APPROVED to APPROVED shows a single badge. Only the status
  // arrived at is given a tone, here blue.
  return (
    <p className="flex flex-wrap items-center gap-1.5">
      {from && from !== to && (
        <>
          <Badge>{codeText(from)}</Badge> →
        </>
      )}
      <Badge tone={stepLook(to).tone}>{codeText(to)}</Badge>
    </p>
  );
}

/**
 * Only the row of badges is certain. The line is empty when a status change has no reason, and
 * details when none of its fields is filled.
 */
function SheetProgress({ entry: { log, event, line, details } }: { entry: SheetEntry }) {
  // A sheet entry can be known by log.type alone, without metadata, hence the empty object.
  const { sheetNo, fromSheetStatus, sheetStatus, stageVendors } = log.metadata ?? {};
  return (
    <>
      <p className="flex flex-wrap items-center gap-1.5">
        <Badge tone={sheetEventTone(event)}>{STATUS_LOG_EVENT_TYPES[event].label}</Badge>
        {sheetNo && <strong className="font-semibold">Sheet {sheetNo}</strong>}
        {fromSheetStatus && (
          <>
            <Badge>{codeText(fromSheetStatus)}</Badge> →
          </>
        )}
        {sheetStatus && <Badge tone={sheetEventTone(sheetStatus)}>{codeText(sheetStatus)}</Badge>}
      </p>
      {line && <p>{line}</p>}
      {details.length > 0 && <p className="text-slate-600 text-xs">{details.join(' · ')}</p>}
      {stageVendors && stageVendors.length > 0 && (
        <p className="flex flex-wrap gap-1.5">
          {stageVendors.map(({ stage, vendorName, invoiceNo }) => (
            <Badge key={`${stage} ${vendorName} ${invoiceNo}`}>
              {codeText(stage)}: {vendorName}
              {invoiceNo && ` · Inv ${invoiceNo}`}
            </Badge>
          ))}
        </p>
      )}
    </>
  );
}
