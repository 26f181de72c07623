import { useState } from 'react';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';

export type Outcome = ReturnType<typeof useOutcome>;

/** How the last save of a section went. */
export function useOutcome() {
  const [done, setDone] = useState('');
  const { text: problem, tell, clear } = useFailure();
  const forget = () => {
    setDone('');
    clear();
  };
  return {
    done,
    problem,
    forget,
    succeed: (text: string) => {
      forget();
      setDone(text);
    },
    /** `what` names what was done, for whoever has gone on. */
    fail: (what: string, text: string) => {
      forget();
      tell(what, text);
    },
  };
}

export function OutcomeLine({ outcome: { done, problem } }: { outcome: Outcome }) {
  const text = problem || done;
  return text && <Notice tone={problem ? 'error' : 'success'}>{text}</Notice>;
}
