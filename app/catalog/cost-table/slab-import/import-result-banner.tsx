import { Notice } from '#app/foundation/ui/notice.tsx';
import type { ImportResult } from './use-slab-import.ts';

const SHOWN_MESSAGES = 30;

/** How the last import went, and what it left out. */
export function ImportResultBanner({ result }: { result: ImportResult }) {
  const { imported, skipped, errors } = result;
  const messages = [...errors, ...skipped];
  const tone = errors.length > 0 ? 'error' : skipped.length > 0 ? 'warning' : 'success';
  return (
    <Notice tone={tone}>
      <strong>
        Imported {imported} product{imported === 1 ? '' : 's'}.{skipped.length > 0 && ` Skipped ${skipped.length}.`}
      </strong>
      {messages.length > 0 && (
        <ul className="mt-1 max-h-40 overflow-y-auto">
          {messages.slice(0, SHOWN_MESSAGES).map((message, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and two lines may say the same.
            <li key={place}>{message}</li>
          ))}
        </ul>
      )}
      {messages.length > SHOWN_MESSAGES && <p>Showing first {SHOWN_MESSAGES} messages only.</p>}
    </Notice>
  );
}
