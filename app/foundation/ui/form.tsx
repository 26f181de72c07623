import { type ComponentProps, createContext, useContext } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useRestWhileSending } from './presses/use-rest-while-sending.ts';
import { tellWrongBox } from './presses/wrong-boxes.ts';

type FormProps = Omit<ComponentProps<'form'>, 'ref' | 'onSubmit'> & {
  /** Sends what is typed. */
  onSubmit: () => Promise<unknown>;
  /** For a form that can be drawn anew while it is on its way. */
  busy?: boolean;
};

const IsOnItsWay = createContext(false);

/**
 * A form that is sent to the service: by Enter or a press on `<Button type="submit">`, once however often that comes.
 * Until the promise of `onSubmit` ends, all of it rests, so that nothing is typed that would be lost, and its button
 * shows that it is busy. A dialog with `onSubmit` is such a form.
 */
export function Form({ onSubmit, busy = false, ...rest }: FormProps) {
  const { run, isBusy } = useBusy();
  const isOnItsWay = busy || isBusy();
  const form = useRestWhileSending<HTMLFormElement>(isOnItsWay);
  return (
    <IsOnItsWay value={isOnItsWay}>
      <form
        {...rest}
        ref={form}
        onSubmit={(event) => {
          event.preventDefault();
          // A form inside a dialog must not send the form of the page around it.
          event.stopPropagation();
          // The browser has asked the boxes, unless the form does so itself.
          if (event.currentTarget.noValidate && tellWrongBox(event.currentTarget)) return;
          run('send', onSubmit);
        }}
      />
    </IsOnItsWay>
  );
}

/** Whether the form around a button is on its way. */
export function useIsOnItsWay(): boolean {
  return useContext(IsOnItsWay);
}
