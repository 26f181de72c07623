/*
 * Turns the exports of the loaders module into a sorted list of icons and shows each as a button.
 * Each icon puts its handle into a map under its name, and start and stop reach it there. The
 * names in held decide how a button looks and whether its next press starts or stops the icon.
 */
import { type ComponentType, useRef, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import * as loaders from '#app/icons/loaders.ts';
import type { IconHandle, IconProps } from '#app/icons/motion/use-animated-icon.ts';

/**
 * The key of a loader must be "load" followed by the name under which its module exports the icon:
 * loadZapIcon leads to ZapIcon.
 */
const ICONS = Object.entries<() => Promise<Record<string, ComponentType<IconProps>>>>(loaders)
  .map(([loader, load]) => {
    const name = loader.replace('load', '');
    return { name, Icon: late(async () => (await load())[name] as ComponentType<IconProps>, { unasked: true }) };
  })
  // The exports of a module have another order where the page is pre-rendered.
  .sort((a, b) => (a.name < b.name ? -1 : 1));
const NAMES = ICONS.map(({ name }) => name);

/** Every animated icon, to look at while one works on them. Not part of a production build. */
export default function AnimatedIcons() {
  // A ref and not state, because a handle that comes or goes changes nothing that is drawn.
  const handles = useRef(new Map<string, IconHandle | null>());
  const [held, setHeld] = useState<readonly string[]>([]);

  const start = (names: readonly string[]) => {
    for (const name of names) handles.current.get(name)?.start();
    // A name can be in here twice, as when Start all follows a single press.
    setHeld([...held, ...names]);
  };
  const stop = (names: readonly string[]) => {
    for (const name of names) handles.current.get(name)?.stop();
    // The filter drops every copy of a name, so one stop is enough even after two starts.
    setHeld(held.filter((name) => !names.includes(name)));
  };

  return (
    <main className="mx-auto flex max-w-5xl flex-col gap-4 p-4">
      <h1 className="font-semibold text-xl">Animated icons</h1>
      <p>An icon moves while the pointer or the keyboard is on it. A press holds it until the next one.</p>
      <div className="flex gap-2">
        <Button onClick={() => start(NAMES)}>Start all</Button>
        <Button onClick={() => stop(NAMES)}>Stop all</Button>
      </div>
      <ul className="grid grid-cols-2 gap-2 sm:grid-cols-4 lg:grid-cols-6">
        {ICONS.map(({ name, Icon }) => {
          const isHeld = held.includes(name);
          return (
            <li key={name}>
              <button
                type="button"
                aria-pressed={isHeld}
                onClick={() => (isHeld ? stop : start)([name])}
                className={classNames(
                  'flex h-24 w-full flex-col items-center justify-center gap-2 rounded-lg border bg-white text-xs',
                  isHeld ? 'border-brand' : 'border-slate-200',
                )}
              >
                <span className="size-8">
                  <Icon
                    className="size-8"
                    ref={(handle) => {
                      // React passes null when the icon goes, so the map can hold null. That is
                      // why start and stop use a question mark before the call.
                      handles.current.set(name, handle);
                    }}
                  />
                </span>
                {name}
              </button>
            </li>
          );
        })}
      </ul>
    </main>
  );
}
