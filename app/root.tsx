import { type ReactNode, useEffect } from 'react';
import { Links, Meta, Outlet, Scripts, ScrollRestoration } from 'react-router';
import { AskFirst } from '#app/foundation/service/first-request.tsx';
import { scrollKey } from '#app/foundation/ui/page/visits.ts';
import { DeadPage, RetryDeadPage } from '#app/frame/offline/retry-dead-page.tsx';
import { cleanEntries } from './frame/watch/clean-entries.ts';
import { watchKeyStrokes } from './frame/watch/key-strokes.ts';
import { watchStrayFiles } from './frame/watch/stray-files.ts';
import { watchTranslation } from './frame/watch/translated-texts.ts';

export function meta() {
  return [{ title: 'Quenvale ERP' }, { name: 'description', content: 'Printing company operations — Quenvale ERP' }];
}

/**
 * The document around every page, also around the first view that the build writes. Its styles come with one of the two
 * layouts in `routes.ts`: the product's or the public site's.
 */
export function Layout({ children }: { children: ReactNode }) {
  return (
    <html lang="en">
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <AskFirst />
        <Meta />
        <meta name="theme-color" content="#ffffff" />
        <link rel="icon" href="/favicon.ico" sizes="256x256" type="image/x-icon" />
        <link rel="icon" href="/quenvale-app-icon.png" sizes="512x512" type="image/png" />
        <link rel="apple-touch-icon" href="/quenvale-app-icon.png" />
        <Links />
      </head>
      <body>
        {children}
        <ScrollRestoration getKey={scrollKey} />
        <Scripts />
      </body>
    </html>
  );
}

export default function Root() {
  useEffect(watchKeyStrokes, []);
  useEffect(watchStrayFiles, []);
  useEffect(cleanEntries, []);
  useEffect(watchTranslation, []);
  return <Outlet />;
}

/** Shown while the page's own script loads, where no first view was written for the address. */
export function HydrateFallback() {
  return <RetryDeadPage />;
}

/** Where not even the layout around a page has come. */
export function ErrorBoundary() {
  return <DeadPage />;
}
