import { useNavigate } from 'react-router';
import { Button } from '#app/foundation/ui/button.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';

/** Back to the order list. No link: it rests while its form is on its way, which nobody could take back by leaving. */
export function LeaveButton({ children }: { children: string }) {
  const navigate = useNavigate();
  return (
    <Button boxes="unused" onClick={() => navigate('/orders', { state: BACK })}>
      {children}
    </Button>
  );
}
