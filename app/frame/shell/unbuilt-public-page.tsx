/** Stands for every public page that isn't built yet. */
export default function UnbuiltPublicPage() {
  return <main className="p-6 text-slate-600">This page isn't built yet.</main>;
}
