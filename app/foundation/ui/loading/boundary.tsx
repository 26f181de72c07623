import { Component, type ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** What is said of something that can't be drawn. */
export function notDrawn(what = 'This'): string {
  return `${what} can't be shown. If it keeps happening, tell the admin.`;
}

type BoundaryProps = {
  /** Names the record of a row, so that the admin can find it. */
  what?: string;
  /** What is looked at, such as the open tab. Another one is drawn whatever came of the last. */
  view?: string;
  /** For what has no place of its own on the page: called instead of a note being drawn. */
  onFail?: () => void;
  /** What the note must stand in, where only rows can: `(note) => <li>{note}</li>`. */
  around?: (note: ReactNode) => ReactNode;
  /** A function when the parts are put together here, and not by a component of their own. */
  children: ReactNode | (() => ReactNode);
};

/**
 * Keeps a fault in its place. What can't be drawn, because of one odd record, says so where it stands, and everything
 * around it works on. The page, each tab, dialog, opened card and `late` piece has one already; put one around each row
 * of a list:
 *
 *     <Boundary key={order.id} what={order.orderNo} around={(note) => <li>{note}</li>}>
 *       <OrderRow order={order} />
 *     </Boundary>
 */
export class Boundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override state = { hasFailed: false };

  override componentDidCatch() {
    this.props.onFail?.();
  }

  override componentDidUpdate({ view }: BoundaryProps) {
    if (view !== this.props.view) this.setState({ hasFailed: false });
  }

  override render() {
    const { what, onFail, around, children } = this.props;
    if (!this.state.hasFailed) return typeof children === 'function' ? <Drawn by={children} /> : children;
    if (onFail) return null;
    const note = (
      <Notice
        tone="error"
        actions={
          <Button small onClick={() => this.setState({ hasFailed: false })}>
            Try again
          </Button>
        }
      >
        {notDrawn(typeof what === 'string' ? what : undefined)}
      </Notice>
    );
    return around ? around(note) : note;
  }
}

/** A boundary catches what fails in components under it, not in itself. */
function Drawn({ by }: { by: () => ReactNode }) {
  return by();
}
