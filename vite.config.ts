import { reactRouter } from '@react-router/dev/vite';
import tailwindcss from '@tailwindcss/vite';
import { defineConfig, type Plugin, type Rolldown } from 'vite';
import { SETTING_NAMES } from './app/foundation/setting-names.ts';
import { phoneView } from './sandbox/phone/phone-view-plugin.ts';
import { moreNotices } from './scripts/more-notices.ts';

/** A piece that so many files share is loaded with every page; see `npm run weight`. */
const MANY_PAGES = 20;

/** The notices that must come with every copy of the packages, and of the outlines in `app/icons`. */
const NOTICES = 'licenses.md';

export default defineConfig(({ command }) => {
  if (command === 'build' && !/^https?:\/\/[^/]/i.test(process.env.API_BASE_URL?.trim() ?? '')) {
    throw new Error(
      'API_BASE_URL is empty or no web address. Set it to the address of the REST service, for example API_BASE_URL=https://service.example npm run build',
    );
  }
  return {
    plugins: [
      tailwindcss(),
      lighterStyles(),
      reactRouter(),
      tellLostPages(),
      phoneView(),
      lighterIcons(),
      lighterPackages(),
      moreNotices(NOTICES),
    ],
    envPrefix: [...SETTING_NAMES],
    // The address and the sign-ins stay in sight in the terminal.
    clearScreen: false,
    // Two development servers side by side must not share prepared packages.
    cacheDir: `node_modules/.vite-${process.env.PORT ?? 'default'}`,
    // All packages are prepared at the start; one that turned up later would reload the page under one's hands.
    optimizeDeps: {
      entries: ['app/**/*.tsx', 'app/**/*-worker.ts', '!app/**/*.test.tsx'],
      // It finds its .wasm file beside its own.
      exclude: ['@jsquash/jpeg'],
    },
    // They load what they need when it is needed, as pages do.
    worker: { format: 'es' },
    // Builds and test results lie beside the source and change nothing of it.
    server: { watch: { ignored: ['**/.sandbox-build*/**', '**/test-results/**', '**/build/**'] } },
    build: {
      target: 'es2023',
      // Where Tailwind's styles work at all. For older browsers every colour would come a second time.
      cssTarget: ['chrome111', 'firefox128', 'safari16.4'],
      license: { fileName: NOTICES },
      rolldownOptions: {
        output: {
          // Every page reads the list of all files.
          entryFileNames: 'assets/[name]-[hash:7].js',
          chunkFileNames: 'assets/[name]-[hash:7].js',
          codeSplitting: {
            // One file for the small pieces that many pages share; a file each would weigh more, and take longer. What
            // fewer pages use stays out of it, so that it is no burden to the others.
            groups: [
              // What each page starts with, also the public site's, whose visitors wait for nothing of the product.
              {
                name: ofEveryPage('core'),
                debugName: 'core',
                test: /app\/foundation\/|node_modules\//,
                minShareCount: MANY_PAGES,
              },
              { name: 'shared', test: /app\/foundation\/|lucide-react/, minShareCount: MANY_PAGES },
              // What moves the animated icons: one file beside that of the icon.
              { name: 'animated-icon', test: /app\/icons\/motion\// },
            ],
          },
        },
      },
    },
  };
});

/** The name for what the start of every page and the public site use, themselves or by way of other files. */
function ofEveryPage(name: string): Rolldown.CodeSplittingNameFunction {
  return (id, build) => {
    const users = new Set([id]);
    // It grows while it is walked along.
    for (const file of users) {
      if (/entry\.client|app\/(?:root\.tsx|site\/)/.test(file)) return name;
      for (const user of build.getModuleInfo(file)?.importers ?? []) users.add(user);
    }
    return null;
  };
}

/**
 * Where a page's code can't be had, the router loads the page that is open anew, again and again, and forgets which one
 * was asked for. Now it tells the layout around the page, as it does of any other failure: see `lost-page.tsx`.
 */
function tellLostPages(): Plugin {
  const reload = /window\.location\.reload\(\);\s*return new Promise\(\(\) => {}\);/;
  return {
    name: 'tell-lost-pages',
    apply: 'build',
    transform: {
      filter: { id: /react-router\/dist\/.*\/routeModules\.js$/ },
      handler(code) {
        if (!reload.test(code)) return this.error('The router loads lost pages in another way than before.');
        return { code: code.replace(reload, 'throw new Response(null, { status: 404 });'), map: null };
      },
    },
  };
}

/** Every stroke of an icon has a random `key`, which only React's warnings in development look at. */
function lighterIcons(): Plugin {
  return {
    name: 'lighter-icons',
    apply: 'build',
    transform: {
      filter: { id: /lucide-react\/dist\/esm\/icons\// },
      handler: (code) => ({ code: code.replaceAll(/,\s*key: "\w+"/g, ''), map: null }),
    },
  };
}

/**
 * What no page ever calls: requests of the query library that write, which go through `request.ts` here, the router's
 * reports to tools that measure it, its search for routes that the first page didn't name, since each names all, and what
 * reads the answers of routes' loaders, which `react-router.config.ts` refuses.
 */
const UNUSED = [
  [
    /query-core\/build\/modern\/mutationCache\.js$/,
    'export class MutationCache { resumePausedMutations() {} clear() {} }',
  ],
  [
    /react-router\/dist\/production\/lib\/router\/instrumentation\.js$/,
    `export const consumeInstrumentationClientResultMetaReceiver = () => {};
     export const getRouteInstrumentationUpdates = () => {};
     export const instrumentClientSideRouter = (router) => router;
     export const instrumentHandler = (handler) => handler;
     export const instrumentationResultMetaContext = {};`,
  ],
  [
    /react-router\/dist\/production\/vendor\/turbo-stream-v2\/turbo-stream\.js$/,
    `export const decode = async () => ({ value: { loaderData: {}, actionData: null, errors: null } });
     export const encode = () => {};`,
  ],
  [
    /react-router\/dist\/production\/lib\/dom\/ssr\/(?:fog-of-war|route-discovery)\.js$/,
    `const no = () => {};
     export { no as getCustomPatchRoutesOnNavigationFunction, no as getManifestPath, no as getManifestPathsParam,
       no as getPartialManifest, no as getPatchRoutesOnNavigationFunction, no as getPathsWithAncestors,
       no as handleClientVersionMismatch, no as isFogOfWarEnabled, no as RouteDiscoveryRuntime,
       no as shouldUseInitialRouteDiscovery, no as useCustomRouteDiscovery, no as useFogOFWarDiscovery,
       no as useRouteDiscovery };`,
  ],
] as const;

function lighterPackages(): Plugin {
  return {
    name: 'lighter-packages',
    apply: 'build',
    applyToEnvironment: ({ name }) => name === 'client',
    transform: {
      filter: { id: UNUSED.map(([file]) => file) },
      handler: (_, id) => ({ code: UNUSED.find(([file]) => file.test(id))?.[1] ?? '', map: null }),
    },
  };
}

/** Tailwind writes a list of first values for browsers that its styles don't work in anyway: see `cssTarget`. */
function lighterStyles(): Plugin {
  return {
    name: 'lighter-styles',
    apply: 'build',
    enforce: 'pre',
    transform: {
      filter: { id: /\.css$/ },
      handler: (code) => ({
        code: code.replace(/@layer properties\s*{\s*@supports[^{]*{[^{]*{[^}]*}\s*}\s*}/, ''),
        map: null,
      }),
    },
  };
}
