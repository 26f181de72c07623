/*
 * Lists the user's screens as tiles in a dialog that slides in from the left, with help, the app
 * and signing out below them. It has no open state of its own: it is open as long as it is
 * mounted, and `onClose` asks the parent to take it away. The tiles and links call `onClose`
 * themselves when pressed. The data comes from `frame`, which other parts of the shell use too.
 */
import { LogOut, MessageCircle, RefreshCw, Smartphone, X } from 'lucide-react';
import { Dialog } from 'radix-ui';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { Link } from 'react-router';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useClosing } from '#app/foundation/ui/presses/use-closing.ts';
import { useFocusBack } from '#app/foundation/ui/windows/focus-back.ts';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';
import { askForUpdates } from '#app/frame/native/check-updates-event.ts';
import type { ScreenLink } from '#app/frame/navigation/links.ts';
import { ScreenGlyph } from './glyphs.tsx';
import { signOut } from './sign-out.ts';
import { currentMark, type Frame } from './use-frame.ts';

/**
 * Shared by the links and the buttons at the foot of the menu, so that both kinds look alike.
 */
const LINE = 'flex min-h-11 w-full items-center gap-3 rounded-lg px-3 text-left active:bg-slate-100';

/** Every screen of the user, and what else the sidebar offers on wide screens. */
export function PhoneMenu({ frame, onClose }: { frame: Frame; onClose: () => void }) {
  // `coins` may be null, which hides the coins; a balance of 0 is still shown.
  const { brand, coins, entries, hasHelp, isNative, path, userName } = frame;
  // Each group keeps its place among the groups and gets a section with its own heading.
  const groups = entries.filter(({ group }) => group !== null);
  // Links outside any group are gathered into one grid above all the sections, wherever they stand
  // in `entries`. With A alone, then a group of B and C, then D alone, the menu shows A and D
  // first and B and C under their heading.
  const plainLinks = entries.flatMap(({ group, links }) => (group ? [] : links));

  const focusBack = useFocusBack();
  const closing = useClosing();
  // The effect below runs once per mount. Through this it still calls the `onClose` of the latest
  // render, without adding its listener anew each time.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    // A phone that is turned may get the sidebar instead.
    const width = window.matchMedia(PHONE_WIDTH_QUERY);
    // The event comes only when the answer to the query flips, so a change of size within phone
    // widths leaves the menu open. It doesn't look at which way the answer went.
    const closeWhenWide = () => close();
    width.addEventListener('change', closeWhenWide);
    return () => width.removeEventListener('change', closeWhenWide);
  }, []);

  // `open` is fixed, so Radix can't close the dialog by itself. Escape or a press outside arrives
  // as `onOpenChange(false)` and is passed on as `onClose`. A parent that went on rendering the
  // menu after that would leave it open.
  return (
    <Dialog.Root open onOpenChange={(isOpen) => !isOpen && onClose()}>
      <Dialog.Portal>
        <Dialog.Overlay
          className="layer-phone-menu fixed inset-0 bg-slate-900/50 transition-opacity duration-150 starting:opacity-0"
          {...closing.overlay}
        />
        <Dialog.Content
          aria-describedby={undefined}
          {...closing.content}
          onCloseAutoFocus={focusBack}
          className="layer-phone-menu fixed top-(--review-banner) bottom-0 left-0 w-[min(88%,360px)] overflow-y-auto overscroll-contain bg-white pb-[env(safe-area-inset-bottom)] transition-transform duration-150 starting:-translate-x-full motion-reduce:transition-none"
        >
          <header className="sticky top-0 flex items-center gap-3 border-slate-200 border-b bg-white px-4 pt-[calc(10px+max(0px,env(safe-area-inset-top)-var(--review-banner)))] pb-2.5">
            <BrandLogo branding={brand} size={36} />
            <div className="min-w-0 flex-1">
              <Dialog.Title className="truncate font-bold text-base text-slate-900">{brand.name} ERP</Dialog.Title>
              <p className="flex gap-2 text-slate-500 text-xs">
                <span className="truncate">{userName}</span>
                {coins !== null && (
                  <span title={`${coins} reward coins`} className="shrink-0">
                    🪙 {coins}
                  </span>
                )}
              </p>
            </div>
            <IconButton label="Close menu" onClick={onClose}>
              <X className="size-5" aria-hidden />
            </IconButton>
          </header>

          <div className="flex flex-col gap-4 px-4 py-4">
            {plainLinks.length > 0 && <TileGrid links={plainLinks} path={path} onOpen={onClose} />}
            {groups.map(({ group, links }) => (
              <section key={group?.id} aria-label={group?.label}>
                <h2 className="mb-1.5 font-semibold text-slate-500 text-xs">{group?.label}</h2>
                <TileGrid links={links} path={path} onOpen={onClose} />
              </section>
            ))}
          </div>

          <div className="border-slate-200 border-t p-2 text-slate-700">
            {hasHelp && (
              <MenuLink to="/help" onOpen={onClose}>
                <MessageCircle className="size-5" aria-hidden />
                Help
              </MenuLink>
            )}
            {isNative ? (
              <button
                type="button"
                className={LINE}
                onClick={() => {
                  // Nothing is navigated to here, so the button closes the menu itself and then
                  // asks for the check.
                  onClose();
                  askForUpdates();
                }}
              >
                <RefreshCw className="size-5" aria-hidden />
                Check for updates
              </button>
            ) : (
              <MenuLink to="/get-app" onOpen={onClose}>
                <Smartphone className="size-5" aria-hidden />
                Get the {MOBILE_APP_NAME} app
              </MenuLink>
            )}
            <button type="button" className={classNames(LINE, 'text-red-700')} onClick={signOut}>
              <LogOut className="size-5" aria-hidden />
              Sign out
            </button>
          </div>
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}

/**
 * Used for the ungrouped links and again for each group. `onOpen` hangs on the press and not on a
 * change of path, so pressing the tile of the screen that is already open closes the menu too.
 */
function TileGrid({ links, path, onOpen }: { links: readonly ScreenLink[]; path: string; onOpen: () => void }) {
  return (
    <div className="grid grid-cols-2 gap-2">
      {links.map(({ href, label, glyph }) => {
        // Undefined or empty for the screens that aren't open; the same value picks the colours
        // and fills `aria-current`.
        const mark = currentMark(path, href);
        return (
          <Link
            key={href}
            to={href}
            aria-current={mark}
            onClick={onOpen}
            className={classNames(
              'flex min-h-12 items-center gap-2.5 rounded-xl border px-3 py-2 text-[13px] leading-tight',
              mark ? 'border-brand bg-brand text-white' : 'border-slate-200 text-slate-700 active:bg-slate-100',
            )}
          >
            <ScreenGlyph name={glyph} size={20} />
            <span className="min-w-0">{label}</span>
          </Link>
        );
      })}
    </div>
  );
}

/**
 * A line at the foot that leads to a page. The router's Link calls `onClick` first and navigates
 * afterwards unless the default was prevented, so closing the menu doesn't cancel the way there.
 */
function MenuLink({ to, onOpen, children }: { to: string; onOpen: () => void; children: ReactNode }) {
  return (
    <Link to={to} onClick={onOpen} className={LINE}>
      {children}
    </Link>
  );
}
