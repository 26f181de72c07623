// Prints what each page's first load weighs, its JavaScript and CSS gzipped, and fails when one is too heavy.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { SANDBOX_BUILD } from '#sandbox/settings.ts';

const LIMIT_KB = 200;
const folder = `${SANDBOX_BUILD}/client`;

type Part = { module: string; imports?: string[]; css?: string[] };
type Manifest = { entry: Part; routes: Record<string, Part & { path?: string; parentId?: string }> };

const { manifest, manifestFile } = readManifest();
const sizes = new Map<string, number>();

const rows = Object.entries(manifest.routes)
  // A real build has no showcase.
  .filter(([id]) => id !== 'root' && id !== 'foundation/showcase/page')
  .map(([id]) => {
    const routes = withParents(id);
    const files = [manifest.entry, ...routes].flatMap((part) => [
      part.module,
      ...(part.imports ?? []),
      ...(part.css ?? []),
    ]);
    const bytes = [...new Set([manifestFile, ...files])].reduce((sum, file) => sum + gzippedSize(file), 0);
    const path = routes.flatMap((route) => route.path || []).reverse();
    return { path: `/${path.join('/')}`, kb: bytes / 1024 };
  })
  .sort((a, b) => b.kb - a.kb);

for (const { path, kb } of rows) console.log(`${kb.toFixed(1).padStart(7)} KB  ${path}`);

const tooHeavy = rows.filter(({ kb }) => kb > LIMIT_KB);
if (tooHeavy.length > 0) {
  console.error(`\nToo heavy, over ${LIMIT_KB} KB: ${tooHeavy.map(({ path }) => path).join(', ')}`);
  process.exitCode = 1;
}

/** The route itself, then every layout around it. */
function withParents(id: string | undefined): Manifest['routes'][string][] {
  const route = id === undefined ? undefined : manifest.routes[id];
  return route ? [route, ...withParents(route.parentId)] : [];
}

/** React Router writes it as a script that sets one object. */
function readManifest(): { manifest: Manifest; manifestFile: string } {
  const page = readFileSync(join(folder, '__spa-fallback.html'), 'utf8');
  const manifestFile = page.match(/\/assets\/manifest-[\w-]+\.js/)?.[0];
  if (!manifestFile) throw new Error('The build names no list of its routes.');
  const script = readFileSync(join(folder, manifestFile), 'utf8');
  const manifest = JSON.parse(script.slice(script.indexOf('{'), script.lastIndexOf('}') + 1));
  return { manifest, manifestFile };
}

function gzippedSize(file: string): number {
  const known = sizes.get(file) ?? gzipSync(readFileSync(join(folder, file))).length;
  sizes.set(file, known);
  return known;
}
