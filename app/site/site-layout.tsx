/*
 * Draws the header and footer that surround the pages of the public site, and asks early for their
 * typeface. `SiteLayout` and `ErrorBoundary` both hand their content to `Frame`: the one passes
 * the page that the router puts in `Outlet`, the other a short message, so a failed page keeps the
 * same surroundings. Header and footer build their menus from the same `SECTIONS`, to which each
 * adds one entry of its own. No state is kept here.
 */
import letters from '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-wght-normal.woff2';
import { Printer } from 'lucide-react';
import type { ReactNode } from 'react';
import { Outlet } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { BRAND_NAME } from './brand.ts';
import { ContactEntries } from './contact-entries.tsx';
import { buttonLink, COLUMN, PAGE_HEADING, TEXT_LINK } from './look.ts';
import './site.css';

/** The typeface comes beside the styles that name it, not after them. */
export const links = () => [
  { rel: 'preload', as: 'font', type: 'font/woff2', crossOrigin: 'anonymous', href: letters },
];

/**
 * Shared by both menus, so an entry added here shows in the header and in the footer. `path` is
 * also the React key there, so it must differ from entry to entry, and from `/suite/about`, which
 * both menus append themselves.
 */
const SECTIONS = [
  { name: 'Features', path: '/suite/features' },
  { name: 'Pricing', path: '/suite/pricing' },
  { name: 'FAQ', path: '/suite/faq' },
] as const;

/**
 * What stands around every page of the public site. Its links load the next page whole, as pages without scripts do: that
 * is as quick here, needs no code that may fail to come, and who goes back finds a half-written message as it was.
 */
export default function SiteLayout() {
  return (
    <Frame>
      <Outlet />
    </Frame>
  );
}

/** In place of a page that failed while it was drawn. */
export function ErrorBoundary() {
  // The router draws this instead of `SiteLayout`, not inside it, so it has to bring `Frame` along
  // or the message would stand without header and footer. The plain link loads the site anew,
  // which also drops whatever state the failure left behind.
  return (
    <Frame>
      <div className={classNames(COLUMN, 'py-16')}>
        <h1 className={PAGE_HEADING}>This page stopped working.</h1>
        <a href="/suite" className={TEXT_LINK}>
          Start again
        </a>
      </div>
    </Frame>
  );
}

/**
 * The column is at least as high as the screen and `main` takes what is left over, so the footer
 * stays at the bottom edge even under a page as short as the error message.
 */
function Frame({ children }: { children: ReactNode }) {
  return (
    <div className="flex min-h-dvh flex-col">
      <Header />
      <main className="flex-1">{children}</main>
      <Footer />
    </div>
  );
}

/**
 * On phones the section links are hidden, and the footer's menu is where they remain in reach. On
 * a very narrow screen the brand name is hidden from sight only: the icon is `aria-hidden`, so
 * without that text the home link would have no name for a screen reader.
 */
function Header() {
  return (
    <header className="layer-bars sticky top-0 h-16 border-slate-200 border-b bg-white/85 backdrop-blur">
      <div className={classNames(COLUMN, 'flex h-full items-center justify-between gap-4')}>
        <a href="/suite" className="flex min-h-11 items-center gap-2.5 font-bold text-lg text-slate-900">
          <span className="grid size-9 place-items-center rounded-xl bg-brand text-white">
            <Printer className="size-5" aria-hidden />
          </span>
          <span className="max-[18rem]:sr-only">{BRAND_NAME}</span>
        </a>
        <nav aria-label="Sections" className="flex gap-1 phone:hidden">
          {[...SECTIONS, { name: 'About', path: '/suite/about' }].map(({ name, path }) => (
            <a
              key={path}
              href={path}
              className="rounded-full px-4 py-2 font-medium text-slate-600 text-sm hover:bg-slate-100 hover:text-slate-900"
            >
              {name}
            </a>
          ))}
        </nav>
        <a href="/suite/start-free" className={buttonLink('filled', true)}>
          Start free
        </a>
      </div>
    </header>
  );
}

/**
 * Its last entry, Contact, leads to the same page that the header calls About. Unlike the header's
 * menu, this one is drawn at every width and wraps instead of hiding.
 */
function Footer() {
  return (
    <footer className="bg-slate-950 text-slate-300">
      <div className={classNames(COLUMN, 'grid gap-12 py-16 desk:grid-cols-[1.4fr_1fr] phone:grid-cols-1')}>
        <div className="flex max-w-xl flex-col items-start gap-6">
          <h2 className="text-balance font-bold text-[min(1.875rem,9vw)] text-white leading-tight tracking-tight">
            Complete billing and job management, built for printing businesses.
          </h2>
          <p className="leading-relaxed">
            {BRAND_NAME} covers billing, production, CRM, inventory, WhatsApp automation and dispatch, as one cloud ERP
            instead of separate tools.
          </p>
          <div className="flex flex-wrap gap-3">
            <a href="/suite/start-free" className={buttonLink('filled')}>
              Start free
            </a>
            <a href="/suite/pricing" className={buttonLink('clear')}>
              See pricing
            </a>
          </div>
        </div>
        <div className="text-white desk:justify-self-end">
          <h2 className="font-bold text-xl">Talk to us directly</h2>
          <p className="mt-1 mb-6 text-slate-300">No ticket queue, no chatbot.</p>
          <ContactEntries label="Message us" />
        </div>
      </div>
      <nav aria-label="More about the product" className="border-white/15 border-t">
        <div className={classNames(COLUMN, 'flex flex-wrap gap-x-8 py-4')}>
          {[...SECTIONS, { name: 'Contact', path: '/suite/about' }].map(({ name, path }) => (
            <a key={path} href={path} className="inline-flex min-h-11 items-center hover:text-white">
              {name}
            </a>
          ))}
        </div>
      </nav>
    </footer>
  );
}
