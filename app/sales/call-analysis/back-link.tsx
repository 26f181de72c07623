import { ArrowLeft } from 'lucide-react';
import { Link } from 'react-router';
import { BACK } from '#app/foundation/ui/page/visits.ts';

/** Leads from the saved calls back to where they are made. */
export function BackLink() {
  return (
    <Link
      to="/call-analysis"
      state={BACK}
      className="inline-flex items-center gap-1 font-medium text-slate-600 text-sm hover:text-slate-900 phone:min-h-11 touch:min-h-11"
    >
      <ArrowLeft className="size-4" aria-hidden /> Call Analysis
    </Link>
  );
}
