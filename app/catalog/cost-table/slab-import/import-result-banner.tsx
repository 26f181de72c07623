import { Notice } from '#app/foundation/ui/notice.tsx';
import { countText, type ImportResult, MOST_MESSAGES, shownMessages } from './use-slab-import.ts';

/** How the last import went, and what it left out. */
export function ImportResultBanner({ result }: { result: ImportResult }) {
  const { skipped, errors } = result;
  const messages = shownMessages(result);
  const tone = errors.length > 0 ? 'error' : skipped.length > 0 ? 'warning' : 'success';
  return (
    <Notice tone={tone}>
      <strong>{countText(result)}</strong>
      {messages.length > 0 && (
        <ul className="mt-1 max-h-40 overflow-y-auto">
          {messages.map((message, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and two lines may say the same.
            <li key={place}>{message}</li>
          ))}
        </ul>
      )}
      {errors.length + skipped.length > MOST_MESSAGES && <p>Showing first {MOST_MESSAGES} messages only.</p>}
    </Notice>
  );
}
