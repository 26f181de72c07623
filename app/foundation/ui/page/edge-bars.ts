/**
 * Refs of the bars that a page keeps in sight at its upper and lower edge while it scrolls. What the keyboard reaches
 * and the headings of tables then keep clear of them, however high they grow:
 *
 *     <div ref={headBar} className="layer-page sticky top-(--page-top)">
 */
export const headBar = edgeBar('--head-bar');
export const footBar = edgeBar('--foot-bar');

function edgeBar(name: string) {
  const bars = new Set<HTMLElement>();
  let height = 0;
  const measure = () => {
    const heights = [...bars].map((bar) => (getComputedStyle(bar).position === 'sticky' ? bar.offsetHeight : 0));
    const highest = Math.max(0, ...heights);
    if (highest === height) return;
    height = highest;
    document.documentElement.style.setProperty(name, `${height}px`);
  };
  return (bar: HTMLElement | null) => {
    if (!bar) return;
    bars.add(bar);
    const watcher = new ResizeObserver(measure);
    watcher.observe(bar);
    return () => {
      watcher.disconnect();
      bars.delete(bar);
      measure();
    };
  };
}
