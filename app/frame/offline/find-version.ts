/**
 * The version that the pages' server has, by the list of all its files: no two share one. Null while the server can't be
 * reached, and while a version is being put in place whose pages have come before their files. The page's `own` version has
 * its files.
 *
 * Pages that have lost their scripts ask the same, with a copy of this text: it uses nothing from outside.
 */
export async function findVersion(own?: string): Promise<string | null> {
  // The offline copy leaves both requests alone.
  const options: RequestInit = { cache: 'no-store', signal: AbortSignal.timeout(8000) };
  try {
    const page = await fetch('/__spa-fallback.html', options);
    const [files = ''] = (await page.text()).match(/\/assets\/manifest-[\w-]+\.js/) ?? [];
    if (!files) return null;
    return files === own || (await fetch(files, { ...options, method: 'HEAD' })).ok ? files : null;
  } catch {
    return null;
  }
}
