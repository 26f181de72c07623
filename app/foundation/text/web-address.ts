/** Whether a record's link may be opened: anything but http(s) could be a script. */
export function isWebAddress(text: string): boolean {
  return /^https?:\/\//i.test(text);
}

/** An address in its parts, or null for what is none. */
export function readAddress(text: string, base?: string): URL | null {
  try {
    return new URL(text, base);
  } catch {
    return null;
  }
}

/** A path with what it is asked for, or alone when that is nothing. */
export function withQuery(path: string, query: URLSearchParams): string {
  const text = query.toString();
  return text ? `${path}?${text}` : path;
}

/** Pre-rendered pages have a slash at the end of their path, and so have typed addresses. */
export function withoutEndSlash(path: string): string {
  return path.length > 1 ? path.replace(/\/$/, '') : path;
}
