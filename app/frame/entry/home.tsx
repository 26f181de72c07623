import { useEffect } from 'react';
import { useNavigate } from 'react-router';
import { resolveSessionUser } from '#app/foundation/session/session.ts';

/** Has no content of its own: sends everyone on at once. */
export default function HomePage() {
  const navigate = useNavigate();
  useEffect(() => {
    navigate(resolveSessionUser() ? '/dashboard' : '/login', { replace: true });
  }, [navigate]);
  return null;
}
