import { useEffect } from 'react';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';

/**
 * Whether the bars have a part that the service gives only to some. Until it has answered they look as on the last visit,
 * and have the part on the first one, so that no link moves under the hand. `has` is undefined so long.
 */
export function useExpected(part: string, isAsked: boolean, has: boolean | undefined): boolean {
  const [last, setLast] = useStoredValue(`quenvale_bars_${part}`, 'yes');
  useEffect(() => {
    if (has !== undefined) setLast(has ? 'yes' : 'no');
  }, [has, setLast]);
  return isAsked && (has ?? last === 'yes');
}
