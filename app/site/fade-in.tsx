import { type ReactNode, useEffect, useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type FadeInProps = {
  /** In milliseconds, so that blocks of one row come one after another. */
  delay?: number;
  /** Places the block on its page. */
  className?: string;
  children: ReactNode;
};

/**
 * A block that comes in when one scrolls to it. It is written in its place, so that the page can be read before its script
 * runs and without it; only what is still below the window then is hidden, and waits there to be seen.
 */
export function FadeIn({ delay = 0, className, children }: FadeInProps) {
  const block = useRef<HTMLDivElement>(null);
  const [look, setLook] = useState<'written' | 'hidden' | 'revealed'>('written');

  useEffect(() => {
    if (!block.current) return;
    let isHidden = false;
    const watcher = new IntersectionObserver(
      (entries) => {
        // A busy page hears late, and then of several at once.
        const entry = entries.at(-1);
        if (!entry) return;
        if (!isHidden && entry.boundingClientRect.top >= window.innerHeight) {
          isHidden = true;
          setLook('hidden');
        } else if (!isHidden || entry.isIntersecting) {
          watcher.disconnect();
          if (isHidden) setLook('revealed');
        }
      },
      { threshold: 0.15 },
    );
    watcher.observe(block.current);
    return () => watcher.disconnect();
  }, []);

  return (
    <div
      ref={block}
      className={classNames(
        look === 'hidden' && 'motion-safe:translate-y-6 motion-safe:opacity-0 print:translate-y-0 print:opacity-100',
        look === 'revealed' && 'transition-[translate,opacity] duration-700 ease-out motion-reduce:transition-none',
        className,
      )}
      style={look === 'revealed' ? { transitionDelay: `${delay}ms` } : undefined}
    >
      {children}
    </div>
  );
}
