import { X } from 'lucide-react';
import { useState } from 'react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

type Outcome = { tone: 'error' | 'success'; text: string };

/** How an action went. It stands beside its button until it is closed or the next one begins. */
export function useOutcome() {
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  return {
    fail: (text: string) => setOutcome({ tone: 'error', text }),
    succeed: (text: string) => setOutcome({ tone: 'success', text }),
    clear: () => setOutcome(null),
    notice: outcome && (
      <ClosableNotice tone={outcome.tone} onClose={() => setOutcome(null)}>
        {outcome.text}
      </ClosableNotice>
    ),
  };
}

export function ClosableNotice({
  tone,
  onClose,
  children,
}: {
  tone: Outcome['tone'];
  onClose: () => void;
  children: string;
}) {
  return (
    <Notice
      tone={tone}
      actions={
        <IconButton label="Close" onClick={onClose}>
          <X className="size-4" aria-hidden />
        </IconButton>
      }
    >
      {children}
    </Notice>
  );
}
