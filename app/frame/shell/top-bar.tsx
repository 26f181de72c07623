/*
 * Draws the phone's header: a button for the menu, the brand with the user's role as a link to the
 * dashboard, and the notifications. What it shows comes from `frame`; the only state of its own is
 * whether the menu is open, which the button sets and the menu's `onClose` clears.
 */
import { Menu } from 'lucide-react';
import { useState } from 'react';
import { Link } from 'react-router';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { roleLabel } from '#app/foundation/session/session.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { NotificationBell } from '#app/frame/notifications/notification-bell.tsx';
import type { Frame } from './use-frame.ts';

/**
 * `late` is given a function that resolves to the component itself, hence the named export is
 * picked from the module.
 */
const PhoneMenu = late(async () => (await import('./phone-menu.tsx')).PhoneMenu);

/** The phone's upper bar, with the way to everything that the bottom bar has no room for. */
export function TopBar({ frame }: { frame: Frame }) {
  const { brand, role } = frame;
  // A closed menu is unmounted, so whatever state it holds itself starts afresh at the next
  // opening.
  const [isMenuOpen, setMenuOpen] = useState(false);
  return (
    <header className="layer-bars fixed inset-x-0 top-0 flex h-(--top-bar) items-end border-slate-200 border-b bg-white desk:hidden">
      <div className="shell-links flex h-14 w-full items-center gap-1 px-2">
        <IconButton label="Open menu" onClick={() => setMenuOpen(true)}>
          <Menu className="size-5" aria-hidden />
        </IconButton>
        <Link
          to="/dashboard"
          aria-label={`${brand.name} dashboard`}
          className="flex min-h-11 min-w-0 flex-1 items-center gap-2"
        >
          <span className="grid size-9 shrink-0 place-items-center overflow-hidden rounded-full border border-slate-200">
            <BrandLogo branding={brand} size="100%" />
          </span>
          <span className="min-w-0 leading-tight">
            <span className="block truncate font-semibold text-slate-900">{brand.name}</span>
            <span className="block text-slate-500 text-xs">{roleLabel(role)}</span>
          </span>
        </Link>
        <NotificationBell userRole={role} />
      </div>
      {isMenuOpen && <PhoneMenu frame={frame} onClose={() => setMenuOpen(false)} />}
    </header>
  );
}
