import { type ComponentProps, type Ref, useEffect, useImperativeHandle, useRef } from 'react';

/** Moves an icon from outside. Between `start` and `stop` the pointer and the keyboard leave it alone. */
export type IconHandle = { start: () => void; stop: () => void };

type SvgProps = Omit<ComponentProps<'svg'>, 'ref'>;
export type IconProps = SvgProps & { ref?: Ref<IconHandle> };

/** What all animated icons have in common: who starts and stops them, and how their strokes look. */
export function useAnimatedIcon(
  props: SvgProps,
  ref: Ref<IconHandle> | undefined,
  start: () => unknown,
  stop: () => unknown,
): ComponentProps<'svg'> {
  const icon = useRef<SVGSVGElement>(null);
  const isHeld = useRef(false);

  useImperativeHandle(ref, () => {
    const hold = (isOn: boolean) => {
      isHeld.current = isOn;
      if (!isOn) stop();
      else if (!lessMotion().matches) start();
    };
    return { start: () => hold(true), stop: () => hold(false) };
  }, [start, stop]);

  useEffect(() => {
    const host = icon.current?.closest('a, button, summary') ?? icon.current;
    const untilGone = new AbortController();
    const listen = (target: EventTarget | null, event: string, act: () => unknown) =>
      target?.addEventListener(event, act, { signal: untilGone.signal });

    const enter = () => !isHeld.current && !lessMotion().matches && start();
    const leave = () => !isHeld.current && stop();
    listen(host, 'pointerenter', enter);
    listen(host, 'pointerleave', leave);
    // A press gives the focus too, but then the pointer has started the icon.
    listen(host, 'focus', () => host?.matches(':focus-visible') && enter());
    listen(host, 'blur', leave);
    listen(lessMotion(), 'change', stop);
    return () => untilGone.abort();
  }, [start, stop]);

  return {
    width: 24,
    height: 24,
    viewBox: '0 0 24 24',
    fill: 'none',
    stroke: 'currentColor',
    strokeWidth: 2,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
    'aria-hidden': !props['aria-label'],
    ...props,
    ref: icon,
  };
}

const lessMotion = () => matchMedia('(prefers-reduced-motion: reduce)');
