/*
 * Draws the frame that the entry pages share: brand at the top, a card for the page's own form or
 * message, and room for links under it. The brand comes from useBranding on each render, while the
 * texts and links are passed in. EntryLink gives those pages one look for the links they put
 * under, beside or inside their forms.
 */
import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { useBranding } from '#app/foundation/branding/branding.ts';

type EntryLayoutProps = {
  /**
   * Stands under the brand name and inside the same link, so it should stay plain text without a
   * link of its own.
   */
  subtitle: string;
  /** What stands under the card. */
  below?: ReactNode;
  /** The card's form or message. */
  children: ReactNode;
};

/** The page around every form that people use without a session. */
export function EntryLayout({ subtitle, below, children }: EntryLayoutProps) {
  // The whole header leads to "/", where HomePage sends a person with a session user to /dashboard
  // and anyone else to /login.
  const brand = useBranding();
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center bg-radial-[circle_at_50%_0%] from-brand-pale via-slate-50 to-slate-100 px-4 py-10">
      <div className="flex w-full max-w-sm flex-col items-center gap-6">
        <header className="w-full text-center">
          <Link to="/" className="flex flex-col items-center rounded-xl">
            <span className="flex size-16 overflow-hidden rounded-full bg-white text-3xl shadow-md ring-4 ring-white">
              <BrandLogo branding={brand} size="100%" />
            </span>
            <h1 className="mt-4 max-w-full text-balance break-words font-semibold text-2xl text-slate-900 tracking-tight">
              {brand.name} ERP
            </h1>
            <p className="mt-1 text-slate-500 text-sm">{subtitle}</p>
          </Link>
        </header>
        <section className="w-full rounded-2xl border border-slate-200/80 bg-white p-6 shadow-slate-900/5 shadow-xl">
          {children}
        </section>
        {below && <div className="text-center text-slate-600 text-sm">{below}</div>}
        <footer className="text-slate-500 text-xs phone:hidden touch:hidden">
          Printing operations management · Secure access
        </footer>
      </div>
    </main>
  );
}

/** A link beside the form; on touch screens as high as a finger needs. */
export function EntryLink({ to, children }: { to: string; children: ReactNode }) {
  // On phone and touch screens min-h-11 makes the link 11 × 0.25rem = 2.75rem high, 44px at the
  // usual root size of 16px; elsewhere it is as high as its text.
  return (
    <Link
      to={to}
      className="inline-flex items-center gap-1.5 rounded font-medium text-slate-600 underline-offset-4 hover:text-slate-900 hover:underline phone:min-h-11 touch:min-h-11"
    >
      {children}
    </Link>
  );
}
