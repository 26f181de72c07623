import { useQueryClient } from '@tanstack/react-query';
import type { MouseEvent } from 'react';
import { readPageAnew } from '#app/foundation/service/read-page.ts';

/**
 * A press on the link of the open page reads it anew: a page stays open all day while colleagues work, and the Android
 * app has no other reload. What is typed there stays.
 */
export function useReadAnew() {
  const queryClient = useQueryClient();
  return ({ target }: MouseEvent) => {
    if ((target as Element).closest('a[aria-current=page]')) readPageAnew(queryClient);
  };
}
