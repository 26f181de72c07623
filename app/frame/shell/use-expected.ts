import { useEffect } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';

/**
 * Whether the bars have a part that the service gives only to some. Until it has answered they look as on the last visit,
 * and have the part on the first one, so that no link moves under the hand. A service that refuses, or can't say, gives
 * it to nobody.
 */
export function useExpected<Data>(
  part: string,
  isAsked: boolean,
  { data, error }: Pick<ServiceLoad<Data>, 'data' | 'error'>,
  isGiven: (data: Data) => boolean,
): boolean {
  const [last, setLast] = useStoredValue(`quenvale_bars_${part}`, 'yes');
  const has = data !== undefined ? isGiven(data) : error ? false : null;
  useEffect(() => {
    if (has !== null) setLast(has ? 'yes' : 'no');
  }, [has, setLast]);
  return isAsked && (has ?? last === 'yes');
}
