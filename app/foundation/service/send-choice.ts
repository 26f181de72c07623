import { type Answer, type RequestOptions, request } from './request.ts';

/**
 * Sends a single value that the person has just chosen or switched, and nothing else of its record: a status, a mark, an
 * order of rows.
 *
 *     await sendChoice(`/offers/${id}`, { json: { isActive } });
 *
 * A form that sends several boxes puts back what others changed: that is `useEdit` or `saveWhole`. Where money or goods
 * are decided by it, it goes through `decideRow`.
 */
export function sendChoice<Body = unknown>(
  path: string,
  { method = 'PATCH', ...options }: Omit<RequestOptions, 'method'> & { method?: 'PATCH' | 'PUT' },
): Promise<Answer<Body>> {
  return request<Body>(path, { ...options, method });
}
