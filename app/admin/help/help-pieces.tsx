/*
 * Small pieces that the help views share: grey placeholders while something loads, a failure
 * notice with a retry, and the link back to the list of questions. They hold no state of their
 * own; the failure notice takes its error and its retry from the load that the calling view passes
 * in.
 */
import { ArrowLeft } from 'lucide-react';
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import type { Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { supportErrorText } from './support-request.ts';

export function HelpSkeleton() {
  return (
    <div role="status" aria-busy aria-label="Loading" className="flex animate-pulse flex-col gap-3">
      <div className="h-7 w-40 rounded bg-slate-200" />
      <div className="h-4 w-72 max-w-full rounded bg-slate-200" />
      {[1, 2, 3].map((entry) => (
        <Placeholder key={entry} />
      ))}
    </div>
  );
}

export function Placeholder() {
  return <div className="h-18 animate-pulse rounded-xl bg-slate-200" />;
}

/** Why something couldn't be loaded, with a way to try it again. */
export function FailedHelpLoad({ load: { error, isReloading, reload } }: { load: Load }) {
  // The error is reshaped into the answer that supportErrorText expects. An error without a status
  // counts as null, which gives the text about the connection unless the error carries a message
  // of its own.
  return (
    <RetryNotice busy={isReloading} onRetry={reload}>
      {supportErrorText({ status: error?.status ?? null, body: { message: error?.message } })}
    </RetryNotice>
  );
}

export function BackToQuestions() {
  return (
    <Link to="/help" state={BACK} className={`${buttonLook('quiet')} self-start`}>
      <ArrowLeft className="size-4" aria-hidden /> All questions
    </Link>
  );
}
