import { X } from 'lucide-react';
import { useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

export type Outcome = { tone: 'error' | 'success'; text: string };

/** How an action went. It stands beside its button until it is closed or the next one begins. */
export function useOutcome() {
  const [outcome, setOutcome] = useState<(Outcome & { isOver?: boolean }) | null>(null);
  return {
    tell: (next: Outcome) => setOutcome(next),
    fail: (text: string) => setOutcome({ tone: 'error', text }),
    succeed: (text: string) => setOutcome({ tone: 'success', text }),
    /** Another outcome is to come. Until then its room stays, so that nothing moves under a second press. */
    clear: () => setOutcome((last) => last && { ...last, isOver: true }),
    notice: outcome && (
      <ClosableNotice tone={outcome.tone} isHidden={outcome.isOver} onClose={() => setOutcome(null)}>
        {outcome.text}
      </ClosableNotice>
    ),
  };
}

type ClosableNoticeProps = {
  tone: Outcome['tone'];
  /** Keeps only its room. */
  isHidden?: boolean;
  onClose: () => void;
  children: string;
};

/** Stays in sight while the part of the page that it tells of scrolls. */
export function ClosableNotice({ tone, isHidden, onClose, children }: ClosableNoticeProps) {
  return (
    <Notice
      tone={tone}
      className={classNames('layer-page sticky top-(--page-top)', isHidden && 'invisible')}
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
