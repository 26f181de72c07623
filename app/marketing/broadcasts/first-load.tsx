import { type ReactNode, useState } from 'react';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';

type FirstLoadProps = { of: readonly { isLoading: boolean }[]; children: ReactNode };

/** Holds a tab back until its records were answered once, well or not. What comes later changes them in their place. */
export function FirstLoad({ of, children }: FirstLoadProps) {
  const [isOver, setIsOver] = useState(false);
  if (isOver) return children;
  if (of.some(({ isLoading }) => isLoading)) return <LoadingLine>Loading marketing system...</LoadingLine>;
  setIsOver(true);
  return null;
}
