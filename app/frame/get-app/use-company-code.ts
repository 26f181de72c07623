import { useEffect, useState } from 'react';
import { askPlatform } from '#app/foundation/service/ask-platform.ts';
import { mobileApp } from './mobile-app.ts';

/** One question for the life of the page, also when it fails. */
let lookup: Promise<string | null> | undefined;

/** The code by which the platform's app finds this company; null when it isn't known, and in the business's own build. */
export function useCompanyCode(): string | null {
  const [code, setCode] = useState<string | null>(null);

  useEffect(() => {
    if (!mobileApp.needsCompanyCode) return;
    let isShown = true;
    lookup ??= lookUpCode();
    lookup.then((found) => isShown && setCode(found));
    return () => {
      isShown = false;
    };
  }, []);

  return code;
}

async function lookUpCode(): Promise<string | null> {
  const company = (await askPlatform('company')) as { code?: unknown } | null;
  return typeof company?.code === 'string' ? company.code : null;
}
