/*
 * Offers a test with one message and a run of the whole queue, both started through the queue run
 * that the page passes in.
 */
import { Send } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { QueueRun } from './use-queue-run.ts';

/**
 * One flag makes both buttons busy, so a test and a full run exclude each other here. The mode
 * given to start decides which of the two is requested.
 */
export function QueueButtons({ queueRun: { isRunning, start } }: { queueRun: QueueRun }) {
  return (
    <div className="flex max-w-xl flex-col gap-1.5">
      <div className="flex justify-end gap-2 phone:grid phone:grid-cols-2">
        <Button boxes="unused" busy={isRunning} onClick={() => start('test-one')}>
          <Send className="size-4" aria-hidden /> Test 1 Message
        </Button>
        <Button
          boxes="unused"
          tone="primary"
          className="min-w-40"
          busy={isRunning}
          busyText="Running..."
          onClick={() => start('process')}
        >
          <Send className="size-4" aria-hidden /> Run Queue Now
        </Button>
      </div>
      <p className="text-right text-slate-500 text-xs phone:text-left">
        Automatic sending runs daily at 10:00 AM IST. It fills the next 10,000 eligible contacts, then the server sends
        one 200-contact batch every 2 minutes.
      </p>
    </div>
  );
}
