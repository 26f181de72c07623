import { useLocation, useNavigation } from 'react-router';

/** The path of the open page, without a slash at its end: pre-rendered pages have one, and so have typed addresses. */
export function useOpenPath(): string {
  return withoutEndSlash(useLocation().pathname);
}

/** The path that the navigation marks. A pressed link lights up at once, also while its page is still on the way. */
export function useMarkedPath(): string {
  const openPath = useOpenPath();
  const { location } = useNavigation();
  return location ? withoutEndSlash(location.pathname) : openPath;
}

function withoutEndSlash(path: string): string {
  return path.length > 1 ? path.replace(/\/$/, '') : path;
}
