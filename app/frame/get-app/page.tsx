/*
 * Gives staff the app's package to download and the steps to install it and log in. Name, logo and
 * package address come from the settings, so these parts stand in the page as it is first written.
 * Only the company code is looked up in the browser, and the page reads well without it.
 */
import { Download } from 'lucide-react';
import { Link } from 'react-router';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { DEFAULT_BRAND_LOGO, DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { mobileApp } from './mobile-app.ts';
import { useCompanyCode } from './use-company-code.ts';

/**
 * Each text is also the key of its list item, so no two may be the same. The first step quotes the
 * label of the download link; change them together.
 */
const STEPS = [
  'Tap Download the app and open the downloaded file.',
  'If your phone asks, allow installing apps from this source, then tap Install.',
  `Open ${mobileApp.name}.`,
  'Log in with your work email and password, then allow the permissions it asks for.',
];

/** Where staff download the app. Complete without any script, since people come here on all kinds of phones. */
export default function GetAppPage() {
  // The download is a plain link and not a router Link, because the package is a file and no route
  // of this app. It works before the script has loaded, and so does the link to /login.
  return (
    <main className="mx-auto flex min-h-dvh max-w-md flex-col gap-6 px-4 py-10 text-base">
      <header className="flex items-center gap-3">
        <span className="flex size-11 shrink-0 overflow-hidden rounded-full bg-white">
          <BrandLogo branding={{ name: DEFAULT_BRAND_NAME, logoUrl: DEFAULT_BRAND_LOGO }} size={44} />
        </span>
        <div className="min-w-0">
          <h1 className="break-words font-semibold text-slate-900 text-xl">The {mobileApp.name} app</h1>
          <p className="text-slate-600 text-sm">For {DEFAULT_BRAND_NAME} staff, on Android phones</p>
        </div>
      </header>

      <a
        href={mobileApp.apkUrl}
        className="flex min-h-13 w-full items-center justify-center gap-2 rounded-xl bg-brand px-4 font-semibold text-white hover:bg-brand-dark"
      >
        <Download className="size-5" aria-hidden />
        Download the app
      </a>

      <ol className="flex list-decimal flex-col gap-3 rounded-xl border border-slate-200 bg-white py-4 pr-4 pl-9 text-slate-700 marker:font-semibold marker:text-slate-500">
        {STEPS.map((step) => (
          <li key={step} className="pl-1">
            {step}
          </li>
        ))}
      </ol>
      <CompanyCode />

      <footer className="text-center text-slate-500 text-sm">
        <p>The download always has the newest version. Already installed? Download it again to update.</p>
        <Link
          to="/login"
          className="mt-1 inline-flex min-h-11 items-center rounded font-medium text-slate-700 underline underline-offset-4 hover:text-slate-900"
        >
          Use {DEFAULT_BRAND_NAME} on a computer instead
        </Link>
      </footer>
    </main>
  );
}

/** The platform's app asks other companies' staff for it. */
function CompanyCode() {
  const code = useCompanyCode();
  // The lookup starts in an effect, so the first view has no code in the browser either and
  // matches the written page. Nothing holds the place meanwhile: the box appears when a code is
  // found, and not at all where none is needed or the answer holds no text.
  if (!code) return null;
  return (
    <p className="rounded-xl border border-slate-200 bg-white p-4 text-center text-slate-700">
      Your company code is <strong className="break-words text-slate-900">{code}</strong>
    </p>
  );
}
