import type { Config } from '@react-router/dev/config';

export default {
  // No server of our own: every route without a parameter becomes a file, the fallback file serves the rest.
  ssr: false,
  prerender: ({ getStaticPaths }) => getStaticPaths(),
  buildDirectory: process.env.BUILD_DIRECTORY || 'build',
} satisfies Config;
