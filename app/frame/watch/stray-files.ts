/**
 * A file dropped beside the place that takes it would open instead of the page, and all that is typed would be gone. The
 * root of the product watches for all pages.
 */
export function watchStrayFiles(): () => void {
  const stay = (event: DragEvent) => {
    const isTaken = event.target instanceof HTMLInputElement && event.target.type === 'file';
    if (event.dataTransfer?.types.includes('Files') && !isTaken) event.preventDefault();
  };
  window.addEventListener('dragover', stay);
  window.addEventListener('drop', stay);
  return () => {
    window.removeEventListener('dragover', stay);
    window.removeEventListener('drop', stay);
  };
}
