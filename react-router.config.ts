import { createHash } from 'node:crypto';
import { appendFile, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Config } from '@react-router/dev/config';

export default {
  // No server of our own: every route without a parameter becomes a file, the fallback file serves the rest.
  ssr: false,
  prerender: ({ getStaticPaths }) => getStaticPaths(),
  buildDirectory: process.env.BUILD_DIRECTORY || 'build',

  // Browsers renew the offline copy of the pages only when the worker's file has changed, so each build changes it.
  async buildEnd({ reactRouterConfig }) {
    const client = join(reactRouterConfig.buildDirectory, 'client');
    const fallbackPage = await readFile(join(client, '__spa-fallback.html'));
    const build = createHash('sha256').update(fallbackPage).digest('hex').slice(0, 12);
    await appendFile(join(client, 'sw.js'), `\n// Build ${build}\n`);
  },
} satisfies Config;
