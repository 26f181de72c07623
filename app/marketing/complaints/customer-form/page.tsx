/*
 * Opens the complaint form for the order behind a link. The token in the query makes up the path,
 * the path loads the customer, the order and the earlier requests, and the form later posts to
 * that same path. A loading line stands in until there is an answer, and a notice takes the form's
 * place when nothing could be loaded.
 */
import { MessageSquareWarning } from 'lucide-react';
import { useSearchParams } from 'react-router';
import { useBranding } from '#app/foundation/branding/branding.ts';
import { readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { ComplaintFormContext } from './records.ts';
import { RequestForm } from './request-form.tsx';

const OUT_OF_REACH = 'Could not open this form. Check your internet connection and try again.';
/**
 * Also covers a link without a token: its path is null, so nothing is loaded and no error brings a
 * message.
 */
const INVALID_LINK = 'This link is invalid. Please use the link from your WhatsApp message.';

/** Where customers complain or ask about an order, by the link that they got. */
export default function PublicComplaintPage() {
  const isAlive = useIsAlive();
  const [query] = useSearchParams();
  const token = query.get('t') ?? '';
  // The pre-rendered page is the same for every link.
  if (!isAlive) return <main className="flex min-h-dvh items-center justify-center text-slate-600">Loading...</main>;
  // The key makes another token start a new form, so what was typed for one order isn't carried
  // over to the next.
  return <ComplaintForm key={token} token={token} />;
}

/**
 * Each field goes through a reader before the form sees it. Empty product names are dropped, or
 * the greeting would join them as bare commas.
 */
const readContext = (context: ComplaintFormContext): ComplaintFormContext => ({
  customerName: readText(context.customerName),
  orderNumber: readText(context.orderNumber),
  products: readTexts(context.products).filter(Boolean),
  categories: readRecords(context.categories),
  tickets: readRecords(context.tickets),
});

function ComplaintForm({ token }: { token: string }) {
  const brand = useBranding();
  const path = `/complaint-form?t=${encodeURIComponent(token)}`;
  const load = useServiceData<ComplaintFormContext, ComplaintFormContext>(token ? path : null, {
    accept: readContext,
    anonymous: true,
    on401: 'refuse',
  });
  const { data: context, error } = load;
  // A null status means that no answer came, and that case alone gets a way to retry. Otherwise
  // the error's own message is shown, or the invalid link text if it has none. The form hangs on
  // the context and not on the loading state, so a reload that keeps the data doesn't take away
  // what was typed.
  return (
    <main className="flex min-h-dvh items-start justify-center bg-slate-100 px-4 py-8 text-base">
      <div className="flex w-full max-w-lg flex-col gap-4 rounded-2xl border border-slate-200 bg-white p-6 shadow-sm phone:p-4">
        <h1 className="flex items-center gap-2 font-semibold text-lg">
          <MessageSquareWarning className="size-5 shrink-0 text-brand" aria-hidden />
          <span className="min-w-0 break-words">{brand.name} — Complaint / Query</span>
        </h1>
        {load.isLoading && <LoadingLine>Loading...</LoadingLine>}
        {!context && !load.isLoading && (
          <RetryNotice busy={load.isReloading} onRetry={error?.status === null ? load.reload : undefined}>
            {error?.status === null ? OUT_OF_REACH : error?.message || INVALID_LINK}
          </RetryNotice>
        )}
        {context && <RequestForm path={path} context={context} reload={load.reload} />}
      </div>
    </main>
  );
}
