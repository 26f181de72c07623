import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { resolveSessionUser } from '#app/foundation/session/session.ts';
import { useBrowserValue } from './page/use-browser-value.ts';

/**
 * Leads to what only administrators can set up; everybody else reads whom to ask. It ends a sentence that says what is
 * missing: "No payment accounts yet: …".
 */
export function AdminLink({ to, children }: { to: string; children: ReactNode }) {
  const isAdmin = useBrowserValue(() => resolveSessionUser()?.role === 'ADMIN', false);
  if (!isAdmin) return 'ask an administrator';
  return (
    <Link to={to} className="font-medium underline underline-offset-4">
      {children}
    </Link>
  );
}
