import type { QueryClient, QueryKey, RefetchOptions } from '@tanstack/react-query';

/**
 * Reads anew, whatever is on its way: that may not know what was written since. Whoever waits for it gets what comes next.
 */
export async function readAnew<Result extends { isSuccess: boolean; error: unknown }>(
  queryClient: QueryClient,
  queryKey: QueryKey,
  refetch: (options?: RefetchOptions) => Promise<Result>,
): Promise<Result> {
  queryClient.cancelQueries({ queryKey, exact: true }, { silent: true });
  const read = await refetch();
  // Where another path was chosen meanwhile, its answer is the one.
  return read.isSuccess || read.error ? read : refetch({ cancelRefetch: false });
}
