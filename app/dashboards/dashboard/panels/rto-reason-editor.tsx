import { type FormEvent, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { ParcelReportRow } from './parcel-report.ts';

type RtoReasonEditorProps = {
  row: ParcelReportRow;
  /** Gives the reason as it is stored now. */
  onSaved: (reason: string | null) => void;
  /** Reads anew what is stored, for a reason that was sent without getting an answer. */
  readStored: () => Promise<string | null | undefined>;
};

const MARKS = { saved: 'Saved', failed: 'Not saved, try again' } as const;

/** Why a parcel comes back. */
export function RtoReasonEditor({ row, onSaved, readStored }: RtoReasonEditorProps) {
  const stored = row.rtoReason ?? '';
  /** Null while the box follows what is stored. */
  const [typed, setTyped] = useState<string | null>(null);
  const [mark, setMark] = useState<keyof typeof MARKS | null>(null);
  const { run, isBusy } = useBusy();
  const text = typed ?? stored;
  const isChanged = text.trim() !== stored;

  const save = (event: FormEvent) => {
    event.preventDefault();
    if (!isChanged) return;
    run('save', async () => {
      setMark(null);
      const answer = await request<{ rtoReason?: string | null } | null>(
        `/dispatch/shipments/${encodeURIComponent(row.shipmentId)}/parcel-status`,
        { json: { rtoReason: text }, on401: 'refuse', wasDone: async () => (await readStored()) === text.trim() },
      );
      if (answer.ok) {
        const { rtoReason = text.trim() } = answer.body ?? {};
        onSaved(rtoReason);
        // What was typed meanwhile stays.
        setTyped((latest) => (latest === text ? null : latest));
      }
      setMark(answer.ok ? 'saved' : 'failed');
    });
  };
  // After a lost answer the report may show that it was saved all the same.
  const shown = mark === 'failed' && !isChanged ? 'saved' : mark === 'saved' && isChanged ? null : mark;
  return (
    <form onSubmit={save} className="mt-2 flex flex-wrap items-center gap-2">
      <input
        aria-label={`RTO reason for order ${row.orderNo ?? ''}`}
        placeholder="RTO reason, e.g. customer refused, wrong address"
        maxLength={300}
        autoComplete="off"
        value={text}
        onChange={({ target }) => {
          setTyped(target.value);
          setMark(null);
        }}
        className="field-box min-w-0 max-w-120 flex-1 basis-60"
      />
      <Button type="submit" small disabled={!isChanged && !isBusy()} busy={isBusy()} busyText="Saving…">
        Save
      </Button>
      <span role="status" className={shown === 'failed' ? 'text-red-700' : 'text-green-700'}>
        {shown && MARKS[shown]}
      </span>
    </form>
  );
}
