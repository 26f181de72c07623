import { QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { Links, Meta, Outlet, Scripts, ScrollRestoration } from 'react-router';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { createQueryClient } from '#app/foundation/service/query-client.ts';
import { cleanEntries } from '#app/foundation/ui/clean-entries.ts';
import { watchKeyStrokes } from '#app/foundation/ui/key-strokes.ts';
import { late } from '#app/foundation/ui/late.tsx';
import { MessageBoxHost } from '#app/foundation/ui/message-box-host.tsx';
import { watchTranslation } from '#app/foundation/ui/translated-texts.ts';
import { FollowLostLinks } from '#app/frame/offline/follow-lost-links.tsx';
import { RegisterServiceWorker } from '#app/frame/offline/register-service-worker.tsx';
import { RetryDeadPage } from '#app/frame/offline/retry-dead-page.tsx';
import { CrashedPage } from '#app/frame/problems/crashed-page.tsx';
import { ProblemBar } from '#app/frame/problems/problem-bar.tsx';
import './app.css';

const DialerSetupCheck = late(async () => (await import('#app/frame/native/dialer-setup-check.tsx')).DialerSetupCheck, {
  unasked: true,
});

export function meta() {
  return [{ title: 'Quenvale ERP' }, { name: 'description', content: 'Printing company operations — Quenvale ERP' }];
}

/** The document around every page, also around the first view that the build writes. */
export function Layout({ children }: { children: ReactNode }) {
  return (
    <html lang="en">
      <head>
        <meta charSet="utf-8" />
        <RetryDeadPage />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <Meta />
        <meta name="application-name" content="Quenvale ERP" />
        <meta name="theme-color" content="#ffffff" />
        <meta name="mobile-web-app-capable" content="yes" />
        <meta name="apple-mobile-web-app-title" content="Quenvale ERP" />
        <meta name="apple-mobile-web-app-status-bar-style" content="default" />
        <link rel="manifest" href="/manifest.webmanifest" />
        <link rel="icon" href="/favicon.ico" sizes="256x256" type="image/x-icon" />
        <link rel="icon" href="/quenvale-app-icon.png" sizes="512x512" type="image/png" />
        <link rel="apple-touch-icon" href="/quenvale-app-icon.png" />
        <Links />
      </head>
      <body>
        {children}
        <ScrollRestoration />
        <Scripts />
      </body>
    </html>
  );
}

export default function Root() {
  const [queryClient] = useState(createQueryClient);
  const isNative = useIsNativeApp();
  useEffect(watchKeyStrokes, []);
  useEffect(cleanEntries, []);
  useEffect(watchTranslation, []);
  return (
    <QueryClientProvider client={queryClient}>
      <Outlet />
      <ProblemBar />
      {isNative && <DialerSetupCheck />}
      <RegisterServiceWorker />
      <FollowLostLinks />
      <MessageBoxHost />
    </QueryClientProvider>
  );
}

/** Shown while the page's own script loads, where no first view was written for the address. */
export function HydrateFallback() {
  return null;
}

/** Without it a page that fails while it is drawn would leave a technical report on the screen. */
export function ErrorBoundary() {
  return <CrashedPage />;
}
