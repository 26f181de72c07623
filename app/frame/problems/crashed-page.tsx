import { Button } from '#app/foundation/ui/button.tsx';

/** Stands in for a page that failed while it was drawn. Both ways out load everything afresh. */
export function CrashedPage() {
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-5 p-6 text-center">
      <div>
        <h1 className="font-semibold text-lg text-slate-900">This page stopped working.</h1>
        <p className="mt-1 text-slate-600">Load it again. If it keeps happening, tell the admin.</p>
      </div>
      <div className="flex flex-wrap justify-center gap-2">
        <Button onClick={() => window.location.assign('/dashboard')}>Open the dashboard</Button>
        <Button tone="primary" onClick={() => window.location.reload()}>
          Load again
        </Button>
      </div>
    </main>
  );
}
