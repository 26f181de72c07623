import type { Plugin } from 'vite';

/** Lets developers open the product as the Android app does; see `phone-view.ts`. The product itself knows nothing of it. */
export function phoneView(): Plugin {
  return {
    name: 'phone-view',
    apply: 'serve',
    applyToEnvironment: ({ name }) => name === 'client',
    transform: {
      // Where the product looks for the app; every page loads it before it draws anything.
      filter: { id: /native\/use-is-native-app\.ts/ },
      handler: (code) => `import '/sandbox/phone/phone-view.ts';\n${code}`,
    },
  };
}
