import { createHash } from 'node:crypto';
import { glob, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Config } from '@react-router/dev/config';
import { deadPageScript } from './app/frame/offline/dead-page.ts';

export default {
  // No server of our own: every route without a parameter becomes a file, the fallback file serves the rest.
  ssr: false,
  prerender: ({ getStaticPaths }) => getStaticPaths(),
  buildDirectory: process.env.BUILD_DIRECTORY || 'build',

  async buildEnd({ reactRouterConfig }) {
    const client = join(reactRouterConfig.buildDirectory, 'client');
    await refuseLoaders(client);
    await announceStyles(client);
    await completeWorker(client);
    await paintSiteFirst(client);
  },
} satisfies Config;

/** Pages load from the service, in the browser. What would read a loader's answer there isn't built: see `vite.config.ts`. */
async function refuseLoaders(client: string): Promise<void> {
  for await (const routes of glob('assets/manifest-*.js', { cwd: client })) {
    const [, id] = (await readFile(join(client, routes), 'utf8')).match(/"id":"([^"]+)"[^{}]*"hasLoader":true/) ?? [];
    if (id) throw new Error(`${id} has a loader. Let the page load with \`useServiceData\`.`);
  }
}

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

/**
 * Tells the worker of the offline copy what it can't find out: the list of the files that belong to it, and what stands in
 * place of a page that can't be opened. Browsers renew the copy only when the worker's file has changed, so each build
 * changes it.
 */
async function completeWorker(client: string): Promise<void> {
  const fallbackPage = await readFile(join(client, '__spa-fallback.html'), 'utf8');
  const build = createHash('sha256').update(fallbackPage).digest('hex').slice(0, 12);
  const [fileList] = fallbackPage.match(/\/assets\/manifest-[\w-]+\.js/) ?? [];
  const known = JSON.stringify({ build, fileList, deadPage: deadPageScript() });
  const worker = join(client, 'sw.js');
  await writeFile(worker, `Object.assign(self, ${known});\n${await readFile(worker, 'utf8')}`);
}

/** The public site is there to be read: on a slow line its scripts come after its styles, letters and pictures. */
async function paintSiteFirst(client: string): Promise<void> {
  for await (const file of glob('suite/**/index.html', { cwd: client })) {
    const page = await readFile(join(client, file), 'utf8');
    await writeFile(join(client, file), page.replaceAll(/<link rel="modulepreload"[^>]*>/g, ''));
  }
}
