import { type ComponentProps, useEffect, useRef } from 'react';

/** Takes the focus when it appears, as what was pressed to come here is gone. The page then begins at its top. */
export function FocusedHeading(props: ComponentProps<'h1'>) {
  const heading = useRef<HTMLHeadingElement>(null);
  useEffect(() => {
    heading.current?.focus({ preventScroll: true });
    window.scrollTo(0, 0);
  }, []);
  return <h1 {...props} ref={heading} tabIndex={-1} />;
}
