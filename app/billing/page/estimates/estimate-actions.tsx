/*
 * Draws the buttons for one listed estimate: the PDF for any status, editing and conversion just
 * for 'OPEN'. The download runs under its own busy mark here, while the busy state of editing
 * comes from the caller.
 */
import { ArrowRightLeft, Download, Pencil } from 'lucide-react';
import { useNavigate } from 'react-router';
import { downloadServicePdf } from '#app/billing/pdf/service-pdf.ts';
import type { ListedEstimate } from '#app/business/books/estimates.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';

type EstimateActionsProps = {
  estimate: ListedEstimate;
  /** It is on its way into the editor. */
  isOpening: boolean;
  /**
   * The caller does the opening and reports it back through `isOpening`.
   */
  onEdit: (id: string) => void;
};

export function EstimateActions({ estimate, isOpening, onEdit }: EstimateActionsProps) {
  const { id, estimateNumber, status } = estimate;
  // The key 'pdf' ties the two together: the button is busy for the job that was run under the
  // same key.
  const { run, isBusy } = useBusy();
  const navigate = useNavigate();
  // The id is encoded so that a slash or question mark in it can't change the path.
  const path = `/billing/estimates/${encodeURIComponent(id)}/pdf`;
  // Nothing is created at this point. A yes just leads to the order page with the id in its
  // address, and a no leaves everything as it is.
  const convert = async () => {
    const question = `Create an order from ${estimateNumber}? The Create Order page will open pre-filled.`;
    if (await askQuestion(question)) navigate(`/orders/create?estimateId=${encodeURIComponent(id)}`);
  };
  return (
    <div className="flex flex-wrap gap-1.5">
      <Button
        small
        title="Download PDF"
        busy={isBusy('pdf')}
        busyText="PDF"
        onClick={() => run('pdf', () => downloadServicePdf(path, `Estimate_${estimateNumber}.pdf`))}
      >
        <Download className="size-3.5" aria-hidden />
        PDF
      </Button>
      {status === 'OPEN' && (
        <>
          <Button small title="Edit estimate" busy={isOpening} busyText="Edit" onClick={() => onEdit(id)}>
            <Pencil className="size-3.5" aria-hidden />
            Edit
          </Button>
          <Button small title="Create an order from this estimate" onClick={convert}>
            <ArrowRightLeft className="size-3.5" aria-hidden />
            Convert to Order
          </Button>
        </>
      )}
    </div>
  );
}
