/** Called with each notice that comes in, and just before it leaves. `hold-pressed.ts` comes late, and so weighs on no page. */
let follow: ((notice: HTMLElement) => void) | undefined;

export function followNotices(follower: typeof follow): void {
  follow = follower;
}

export function noticeRef(notice: HTMLElement | null) {
  if (!notice) return;
  follow?.(notice);
  return () => follow?.(notice);
}
