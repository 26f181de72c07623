import { createHash } from 'node:crypto';
import { appendFile, glob, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Config } from '@react-router/dev/config';

export default {
  // No server of our own: every route without a parameter becomes a file, the fallback file serves the rest.
  ssr: false,
  prerender: ({ getStaticPaths }) => getStaticPaths(),
  buildDirectory: process.env.BUILD_DIRECTORY || 'build',

  async buildEnd({ reactRouterConfig }) {
    const client = join(reactRouterConfig.buildDirectory, 'client');
    await announceStyles(client);
    await renewWorker(client);
    await paintSiteFirst(client);
  },
} satisfies Config;

/**
 * The first view needs the styles, and none of the many scripts: so they are asked for first. The fallback file has no
 * page yet, so it doesn't know whose styles it will need: always the product's.
 */
async function announceStyles(client: string): Promise<void> {
  const styles = /\/assets\/[\w-]+\.css/;
  const [ofProduct = ''] = (await readFile(join(client, '404/index.html'), 'utf8')).match(styles) ?? [];
  for await (const file of glob('**/*.html', { cwd: client })) {
    const page = await readFile(join(client, file), 'utf8');
    const [own = ofProduct] = page.match(styles) ?? [];
    await writeFile(join(client, file), page.replace('<head>', `<head><link rel="preload" as="style" href="${own}"/>`));
  }
}

/** Browsers renew the offline copy of the pages only when the worker's file has changed, so each build changes it. */
async function renewWorker(client: string): Promise<void> {
  const fallbackPage = await readFile(join(client, '__spa-fallback.html'));
  const build = createHash('sha256').update(fallbackPage).digest('hex').slice(0, 12);
  await appendFile(join(client, 'sw.js'), `\n// Build ${build}\n`);
}

/** The public site is there to be read: on a slow line its scripts come after its styles, letters and pictures. */
async function paintSiteFirst(client: string): Promise<void> {
  for await (const file of glob('suite/**/index.html', { cwd: client })) {
    const page = await readFile(join(client, file), 'utf8');
    await writeFile(join(client, file), page.replaceAll(/<link rel="modulepreload"[^>]*>/g, ''));
  }
}
