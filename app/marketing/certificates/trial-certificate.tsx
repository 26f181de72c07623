import { useEffect, useRef, useState } from 'react';
import { PdfPages } from '#app/foundation/pdf/pdf-pages.tsx';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { asShownDocument, previewValues } from './preview.ts';
import {
  type CertificateJob,
  type CertificateTemplate,
  type ColumnMapping,
  REFUSALS,
  TEMPLATES_PATH,
} from './records.ts';

type TrialCertificateProps = { template: CertificateTemplate; job: CertificateJob; mapping: ColumnMapping };

/** One certificate as it will be printed, with the next of the sample rows at each press. */
export function TrialCertificate({ template, job, mapping }: TrialCertificateProps) {
  const { run, isBusy } = useBusy();
  const [turn, setTurn] = useState(0);
  const [shown, setShown] = useState<{ document: Blob; address: string } | null>(null);
  useEffect(() => () => URL.revokeObjectURL(shown?.address ?? ''), [shown]);
  /** Null once the step has been left. */
  const latest = useRef<ColumnMapping | null>(null);
  useEffect(() => {
    latest.current = mapping;
    return () => {
      latest.current = null;
    };
  }, [mapping]);

  const draw = async () => {
    // Of a mapping that was changed meanwhile nobody wants to see the certificate.
    for (let asked = latest.current, isCurrent = false; asked && !isCurrent; asked = latest.current) {
      const answer = await request<Blob>(`${TEMPLATES_PATH}/${encodeURIComponent(template.id)}/preview`, {
        ...REFUSALS,
        json: { values: previewValues(job, template.fields, asked, turn) },
        isForAnswer: true,
        read: 'blob',
      });
      const document = answer.ok ? await asShownDocument(answer.body) : null;
      isCurrent = asked === latest.current;
      if (isCurrent && document) {
        setShown({ document, address: URL.createObjectURL(document) });
        setTurn(turn + 1);
      }
    }
  };

  return (
    <section aria-label="Preview" className="flex flex-col items-start gap-3">
      <Button busy={isBusy()} onClick={() => run('draw', draw)}>
        Preview a real certificate with this mapping
      </Button>
      {shown &&
        (shown.document.type === 'application/pdf' && !navigator.pdfViewerEnabled ? (
          <DrawnCertificate document={shown.document} />
        ) : (
          <iframe
            // Shown in the frame of the last one, each would be a step for the browser's Back.
            key={shown.address}
            title="Certificate preview"
            src={shown.address}
            className={FRAME}
          />
        ))}
    </section>
  );
}

const FRAME = 'h-105 w-full rounded-xl border border-slate-200 bg-white';

/** For phones, whose browsers leave a frame with a PDF empty. */
function DrawnCertificate({ document }: { document: Blob }) {
  return (
    <>
      <section aria-label="Certificate preview" className={`${FRAME} overflow-y-auto`}>
        <PdfPages file={document} />
      </section>
      <LinkButton onClick={() => downloadBlob('certificate-preview.pdf', document)}>Download this preview</LinkButton>
    </>
  );
}
