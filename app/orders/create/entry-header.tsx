import { useNavigate } from 'react-router';
import { Button } from '#app/foundation/ui/button.tsx';

export function EntryHeader() {
  return (
    <header className="flex items-center justify-between gap-3">
      <div className="min-w-0">
        <h1 className="font-semibold text-xl">Create New Order</h1>
        <p className="text-slate-500">Fill in customer and product details</p>
      </div>
      <LeaveButton>← Back</LeaveButton>
    </header>
  );
}

/** No link: like all of the form it rests while the order is on its way, which nobody could take back by leaving. */
export function LeaveButton({ children }: { children: string }) {
  const navigate = useNavigate();
  return <Button onClick={() => navigate('/orders')}>{children}</Button>;
}
