/**
 * Tells that an address leads nowhere: the page shows a plain 404, and its meta tags ask search
 * engines not to list it.
 */
export function meta() {
  return [{ title: '404: This page could not be found.' }, { name: 'robots', content: 'noindex' }];
}

export default function NotFoundPage() {
  return (
    <main className="flex min-h-dvh items-center justify-center gap-5 p-6">
      <h1 className="border-slate-300 border-r py-2 pr-5 font-semibold text-2xl text-slate-900">404</h1>
      <p className="text-slate-600">This page could not be found.</p>
    </main>
  );
}
