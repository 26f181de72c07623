/*
 * Draws the head of the CRM phone page: a link back to the CRM, the title with a line of text
 * under it, and one button. It keeps no state of its own, so the caller supplies the button's
 * word, its busy state and what a press does.
 */
import { ArrowLeft, RefreshCw } from 'lucide-react';
import { Link } from 'react-router';
import { Button } from '#app/foundation/ui/button.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';

type PhoneHeadProps = {
  text: string;
  /** "Sync" or "Refresh". */
  action: string;
  /**
   * Concerns the button alone; the link back can still be used meanwhile.
   */
  isBusy: boolean;
  onAction: () => void;
};

export function PhoneHead({ text, action, isBusy, onAction }: PhoneHeadProps) {
  return (
    <header className="flex items-center gap-2">
      <Link
        to="/crm"
        state={BACK}
        aria-label="Back to CRM"
        title="Back to CRM"
        className="flex size-9 shrink-0 items-center justify-center rounded-lg text-slate-600 hover:bg-slate-100 phone:size-11"
      >
        <ArrowLeft className="size-5" aria-hidden />
      </Link>
      <div className="min-w-0 flex-1">
        <h1 className="font-semibold text-xl">CRM — Phone</h1>
        <p className="text-slate-500 phone:text-xs">{text}</p>
      </div>
      <Button busy={isBusy} onClick={onAction}>
        <RefreshCw className="size-4" aria-hidden /> {action}
      </Button>
    </header>
  );
}
