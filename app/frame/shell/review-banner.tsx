import { TriangleAlert } from 'lucide-react';
import { useLayoutEffect, useRef } from 'react';
import { Link } from 'react-router';

/** Reminds of the daily review. The bars and the page begin below it. */
export function ReviewBanner() {
  const strip = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const root = document.documentElement;
    const makeRoom = () => root.style.setProperty('--review-banner', `${strip.current?.offsetHeight ?? 0}px`);
    makeRoom();
    const observer = new ResizeObserver(makeRoom);
    if (strip.current) observer.observe(strip.current);
    return () => {
      observer.disconnect();
      root.style.removeProperty('--review-banner');
    };
  }, []);

  return (
    <div
      ref={strip}
      role="status"
      className="layer-review-banner fixed inset-x-0 top-0 flex items-center gap-3 bg-red-700 px-4 pt-[calc(env(safe-area-inset-top)+6px)] pb-1.5 text-white phone:gap-2 phone:px-3 phone:text-xs"
    >
      <TriangleAlert className="size-5 shrink-0" aria-hidden />
      <p className="min-w-0 flex-1 font-medium">
        ⚠️ Daily CEO review required — please complete it now to avoid account lock
      </p>
      <Link
        to="/virtual-ceo"
        className="inline-flex min-h-8 shrink-0 items-center rounded-lg bg-white px-3 font-semibold text-red-700 hover:bg-red-50 phone:min-h-11 touch:min-h-11"
      >
        Go to Virtual CEO →
      </Link>
    </div>
  );
}
