import { ShieldAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';

type StaffOnlyProps = {
  /** What others read. */
  refusal: string;
  children: (user: StoredUser) => ReactNode;
};

/** Shows administrators and accounts a page about people, and nobody else; for them nothing is asked of the service. */
export function StaffOnly({ refusal, children }: StaffOnlyProps) {
  const user = useSessionUser();
  if (!user) return null;
  if (user.role === 'ADMIN' || user.role === 'ACCOUNTS') return children(user);
  return (
    <div className="flex flex-col items-center gap-3 px-4 py-20 text-center text-slate-600">
      <ShieldAlert className="size-10 text-slate-400" aria-hidden />
      <p>{refusal}</p>
    </div>
  );
}
