import { QueryClient } from '@tanstack/react-query';
import { onWrite } from './request.ts';

/**
 * How this product loads: when a screen asks, once, also without a network, and nothing is kept after the screen
 * is left. Screens reload on their own actions and filters, not because a window came to the front.
 */
export function createQueryClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      queries: {
        retry: false,
        refetchOnWindowFocus: false,
        refetchOnReconnect: false,
        networkMode: 'always',
        // What is remembered is asked for anew also where the device's clock was set back since.
        staleTime: Number.NEGATIVE_INFINITY,
        gcTime: 0,
      },
      mutations: { retry: false, networkMode: 'always', gcTime: 0 },
    },
  });
  // Only what no screen holds: one that loads by itself counts as inactive too.
  onWrite(() =>
    client.removeQueries({ predicate: (query) => query.meta?.untilWrite === true && query.getObserversCount() === 0 }),
  );
  return client;
}
