import { useContext, useEffect } from 'react';
import {
  UNSAFE_DataRouterContext as DataRouterContext,
  UNSAFE_FrameworkContext as FrameworkContext,
  matchRoutes,
} from 'react-router';

/** Who only passes over a link doesn't want its page. */
const REST_MS = 100;

/**
 * Fetches the code of a page while the pointer or the focus rests on its link. The router's own `prefetch` must be asked
 * for at each link, and runs the code as well. Renders nothing.
 */
export function FetchLinkedPages(): null {
  const router = useContext(DataRouterContext)?.router;
  const files = useContext(FrameworkContext)?.manifest.routes;
  useEffect(() => {
    if (!router || !files) return;
    let resting = 0;
    const rest = ({ target }: Event) => {
      window.clearTimeout(resting);
      const link = target instanceof Element && target.closest('a');
      if (!link || link.origin !== window.location.origin) return;
      resting = window.setTimeout(() => {
        for (const { route } of matchRoutes(router.routes, link.pathname) ?? []) {
          const { module, imports = [] } = files[route.id] ?? {};
          for (const file of module ? [module, ...imports] : []) fetchAhead(file);
        }
      }, REST_MS);
    };
    const listening = new AbortController();
    for (const event of ['pointerover', 'focusin']) document.addEventListener(event, rest, listening);
    return () => {
      listening.abort();
      window.clearTimeout(resting);
    };
  }, [router, files]);
  return null;
}

function fetchAhead(file: string): void {
  if (document.querySelector(`link[href="${file}"]`)) return;
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href: file }));
}
