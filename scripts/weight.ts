// Prints what each page's first load adds to the frame, its JavaScript and CSS gzipped, and fails when one is too heavy.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';

/** What every signed-in page loads, with the styles of all rooms. */
const FRAME_LIMIT_KB = 190;
const PAGE_LIMIT_KB = 25;
const folder = `${sandboxBuild(TEST_PORT)}/client`;
/**
 * Gzipped bytes of the files measured so far. Like folder and manifest, it must stand above the
 * first call of the functions that read it: they are hoisted, constants are not.
 */
const sizes = new Map<string, number>();

type Part = { module: string; imports?: string[]; css?: string[] };
type Manifest = { entry: Part; routes: Record<string, Part & { path?: string; parentId?: string }> };

const { manifest, manifestFile } = readManifest();

/**
 * Every route that another one names as its parent. What is left has no children and counts as a
 * page.
 */
const layouts = new Set(Object.values(manifest.routes).map(({ parentId }) => parentId));
const pages = Object.entries(manifest.routes)
  // A real build has no showcase.
  .filter(([id]) => !layouts.has(id) && !/\bshowcase\/page$/.test(id))
  .map(([id]) => {
    const routes = withParents(id);
    const files = [manifest.entry, ...routes].flatMap(({ module, imports = [], css = [] }) => [
      module,
      ...imports,
      ...css,
    ]);
    // withParents goes outwards, so the parts are turned round: edit, a layout without a path and
    // orders become /orders/edit.
    const path = routes.flatMap((route) => route.path || []).reverse();
    // A set, because a page and its layouts may name the same file, which must be weighed once.
    return { path: `/${path.join('/')}`, files: [...new Set([manifestFile, ...files])] };
  });

const signedIn = pages.filter(({ files }) => files.some((file) => file.includes('/dashboard-shell-')));
/**
 * Only what all signed-in pages share is the frame. If one of them stops loading a file, the file
 * leaves the frame and counts for each of the others. Without signed-in pages the frame is empty.
 */
const frame = signedIn[0]?.files.filter((file) => signedIn.every(({ files }) => files.includes(file))) ?? [];
const frameKb = kbOf(frame);
const rows = pages
  .map(({ path, files }) => ({ path, kb: kbOf(files.filter((file) => !frame.includes(file))) }))
  .sort((a, b) => b.kb - a.kb);

console.log(`${frameKb.toFixed(1).padStart(7)} KB  the frame`);
for (const { path, kb } of rows) console.log(`${`+${kb.toFixed(1)}`.padStart(7)} KB  ${path}`);

/**
 * Exactly 25 KB still passes, but the size is not rounded first: 25.04 is printed as 25.0 and is
 * too heavy.
 */
const tooHeavy = rows.filter(({ kb }) => kb > PAGE_LIMIT_KB).map(({ path }) => `${path}, over ${PAGE_LIMIT_KB} KB`);
for (const { path, files } of pages) {
  if (files.some((file) => file.includes('/animated-icon-')))
    tooHeavy.push(`${path}, with animated icons from the start`);
}
if (frameKb > FRAME_LIMIT_KB) tooHeavy.unshift(`the frame, over ${FRAME_LIMIT_KB} KB`);
if (tooHeavy.length > 0) {
  console.error(`\nToo heavy: ${tooHeavy.join('; ')}`);
  process.exitCode = 1;
}

/** The route itself, then every layout around it. */
function withParents(id: string | undefined): Manifest['routes'][string][] {
  const route = id === undefined ? undefined : manifest.routes[id];
  // Ends at a route without a parent, and gives an empty list for an unknown id.
  return route ? [route, ...withParents(route.parentId)] : [];
}

/** React Router writes it as a script that sets one object. */
function readManifest(): { manifest: Manifest; manifestFile: string } {
  const page = readFileSync(join(folder, '__spa-fallback.html'), 'utf8');
  const manifestFile = page.match(/\/assets\/manifest-[\w-]+\.js/)?.[0];
  if (!manifestFile) throw new Error('The build names no list of its routes.');
  const script = readFileSync(join(folder, manifestFile), 'utf8');
  // Cuts from the first brace to the last, so that x={"a":1}; leaves {"a":1}.
  const manifest = JSON.parse(script.slice(script.indexOf('{'), script.lastIndexOf('}') + 1));
  return { manifest, manifestFile };
}

function kbOf(files: readonly string[]): number {
  return files.reduce((sum, file) => sum + gzippedSize(file), 0) / 1024;
}

function gzippedSize(file: string): number {
  // Each file is compressed by itself and only once, even if several pages load it.
  const known = sizes.get(file) ?? gzipSync(readFileSync(join(folder, file))).length;
  sizes.set(file, known);
  return known;
}
