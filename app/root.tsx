import { QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { Links, Meta, Outlet, Scripts, ScrollRestoration } from 'react-router';
import { createQueryClient } from '#app/foundation/service/query-client.ts';
import { MessageBoxHost } from '#app/foundation/ui/message-box-host.tsx';
import './app.css';

export function meta() {
  return [{ title: 'Quenvale ERP' }, { name: 'description', content: 'Printing company operations — Quenvale ERP' }];
}

/** The document around every page, also around the first view that the build writes. */
export function Layout({ children }: { children: ReactNode }) {
  return (
    <html lang="en">
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <Meta />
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
  return (
    <QueryClientProvider client={queryClient}>
      <Outlet />
      <MessageBoxHost />
    </QueryClientProvider>
  );
}

/** Shown while the page's own script loads, where no first view was written for the address. */
export function HydrateFallback() {
  return null;
}
