import type { ReactNode } from 'react';

/** The frame of every signed-in screen. */
export function DashboardShell({ children }: { children: ReactNode }) {
  return <main>{children}</main>;
}
