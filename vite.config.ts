import { reactRouter } from '@react-router/dev/vite';
import tailwindcss from '@tailwindcss/vite';
import { defineConfig } from 'vite';
import { SETTING_NAMES } from './app/foundation/setting-names.ts';

export default defineConfig(({ command }) => {
  if (command === 'build' && !process.env.API_BASE_URL?.trim()) {
    throw new Error(
      'API_BASE_URL is empty. Set it to the address of the REST service, for example API_BASE_URL=https://service.example npm run build',
    );
  }
  return {
    plugins: [tailwindcss(), reactRouter()],
    envPrefix: [...SETTING_NAMES],
    // Two development servers side by side must not share prepared packages.
    cacheDir: `node_modules/.vite-${process.env.PORT ?? 'default'}`,
    build: { target: 'es2023' },
  };
});
