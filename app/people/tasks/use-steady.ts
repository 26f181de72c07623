import { useLayoutEffect, useRef, useState } from 'react';

/**
 * Functions that stay the same while the component lives, and do what the latest ones would. A row in `memo` that is given
 * them is drawn anew only when its own record changes:
 *
 *     const actions = useSteady({ edit, setStatus });
 *     {tasks.map((task) => <TaskRow key={task.id} task={task} actions={actions} />)}
 */
// biome-ignore lint/suspicious/noExplicitAny: each function keeps its own type.
export function useSteady<Actions extends Record<string, (...given: any[]) => unknown>>(actions: Actions): Actions {
  const latest = useRef(actions);
  useLayoutEffect(() => {
    latest.current = actions;
  });
  const [steady] = useState(() => {
    const names = Object.keys(actions);
    return Object.fromEntries(names.map((name) => [name, (...given: unknown[]) => latest.current[name]?.(...given)]));
  });
  return steady as Actions;
}
