// Prints what each page's first load weighs, gzipped, and fails when one is too heavy.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { SANDBOX_BUILD } from './sandbox-settings.ts';

const LIMIT_KB = 200;
const folder = `${SANDBOX_BUILD}/client`;

type Manifest = {
  entry: { module: string; imports: string[]; css?: string[] };
  routes: Record<string, { path?: string; parentId?: string; module: string; imports?: string[]; css?: string[] }>;
};

const sizes = new Map<string, number>();

const rows = Object.values(readManifest().routes)
  .filter((route) => route.parentId)
  .map((route) => {
    const { entry, routes } = readManifest();
    const parts = [entry, routes.root, route].flatMap((part) =>
      part ? [part.module, ...(part.imports ?? []), ...(part.css ?? [])] : [],
    );
    const bytes = [...new Set(parts)].reduce((sum, file) => sum + gzippedSize(file), 0);
    return { path: `/${route.path ?? ''}`, kb: bytes / 1024 };
  })
  .sort((a, b) => b.kb - a.kb);

for (const { path, kb } of rows) console.log(`${kb.toFixed(1).padStart(7)} KB  ${path}`);

const tooHeavy = rows.filter(({ kb }) => kb > LIMIT_KB);
if (tooHeavy.length > 0) {
  console.error(`\nToo heavy, over ${LIMIT_KB} KB: ${tooHeavy.map(({ path }) => path).join(', ')}`);
  process.exitCode = 1;
}

/** React Router writes it as a script that sets one object. */
function readManifest(): Manifest {
  const page = readFileSync(join(folder, '__spa-fallback.html'), 'utf8');
  const file = page.match(/\/assets\/manifest-[\w-]+\.js/)?.[0];
  if (!file) throw new Error('The build has no manifest: run the build first.');
  const script = readFileSync(join(folder, file), 'utf8');
  return JSON.parse(script.slice(script.indexOf('{'), script.lastIndexOf('}') + 1));
}

function gzippedSize(file: string): number {
  const path = join(folder, file);
  if (!sizes.has(file)) sizes.set(file, existsSync(path) ? gzipSync(readFileSync(path)).length : 0);
  return sizes.get(file) ?? 0;
}
