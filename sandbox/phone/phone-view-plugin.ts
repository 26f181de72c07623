import type { Plugin } from 'vite';

/** Lets developers open the product as the Android app does; see `phone-view.ts`. The product itself knows nothing of it. */
export function phoneView(): Plugin {
  return {
    name: 'phone-view',
    apply: 'serve',
    applyToEnvironment: ({ name }) => name === 'client',
    transform: {
      // The bridge's library looks for the app as soon as it is loaded.
      filter: { id: /@capacitor_core/ },
      handler: (code) => `import '/sandbox/phone/phone-view.ts';\n${code}`,
    },
  };
}
