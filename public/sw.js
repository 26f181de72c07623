/*
 * Keeps an offline copy of the application's shell and of the files that its pages load. The network always comes
 * first, and nothing of the service's data is ever stored.
 */

// A new version drops the whole offline copy of every device.
const CACHE_NAME = 'quenvale-erp-app-v3';

const MAIN_SCREENS = ['/dashboard', '/crm', '/orders', '/production'];
const OTHER_FILES = ['/manifest.webmanifest', '/quenvale-app-icon.png'];

// The page that registers this worker knows the build's settings; see register-service-worker.tsx. What only the build
// knows stands before this file, as properties of `self`; see react-router.config.ts.
const SERVICE_HOSTS = new URL(self.location.href).searchParams.getAll('service').filter(Boolean);

const OFFLINE_PAGE = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>Could not load</title>
</head>
<body style="margin:0">
<script>${self.deadPage}
showDeadPage(document.body);</script>
</body>
</html>`;

self.addEventListener('install', (event) => {
  event.waitUntil(precache().then(() => self.skipWaiting()));
});

self.addEventListener('activate', (event) => {
  event.waitUntil(dropOtherCaches().then(() => self.clients.claim()));
});

self.addEventListener('fetch', (event) => {
  if (isHandled(event.request)) event.respondWith(answer(event));
});

/**
 * A page names the scripts and styles that it starts with, and is stored after them or not at all: without them it
 * would open and answer no press. What a screen loads later is stored when someone uses it.
 */
async function precache() {
  const cache = await caches.open(CACHE_NAME);
  const pages = await Promise.all(MAIN_SCREENS.map(loadPage));
  const needed = new Set(pages.flatMap(({ assets }) => assets));
  const stored = await storedAssets(cache);
  await cache.addAll([...needed].filter((path) => !stored.includes(path)));
  await cache.addAll(OTHER_FILES.map(newest));
  for (const { path, copy } of pages) await cache.put(path, copy);
  // Each build brings new ones, which would pile up on the device.
  await Promise.all(stored.filter((path) => !needed.has(path)).map((path) => cache.delete(path)));
}

async function loadPage(path) {
  const response = await fetch(newest(path));
  const html = await response.text();
  const assets = html.match(/\/assets\/[\w.-]+/g);
  // While a version is being put in place, its worker may come before its pages: the next visit tries again.
  if (!response.ok || !assets?.includes(self.fileList)) throw new Error(`${path} could not be loaded`);
  // Browsers don't open a stored answer that came by way of a redirect, so this is a new one.
  return { path, assets, copy: new Response(html, { headers: response.headers }) };
}

/** Asks the server whether the browser's own copy still holds. */
function newest(path) {
  return new Request(path, { cache: 'no-cache' });
}

/** The files of the builds, whose names change with their content. */
async function storedAssets(cache) {
  const paths = (await cache.keys()).map(({ url }) => new URL(url).pathname);
  return paths.filter((path) => path.startsWith('/assets/'));
}

async function dropOtherCaches() {
  const names = await caches.keys();
  await Promise.all(names.filter((name) => name !== CACHE_NAME).map((name) => caches.delete(name)));
}

function isHandled(request) {
  const { hostname, pathname } = new URL(request.url);
  const isService = SERVICE_HOSTS.some((host) => hostname.includes(host));
  // Who asks for the newest version wants to hear it of the server itself.
  const isLeft = isService || pathname.startsWith('/api') || pathname === '/__spa-fallback.html';
  return request.method === 'GET' && !isLeft;
}

async function answer(event) {
  const { request } = event;
  const isNavigation = request.mode === 'navigate';
  try {
    const response = await ask(request);
    if (response.ok && !isNavigation) event.waitUntil(store(request, response.clone()));
    return response;
  } catch {
    const cached = await caches.match(isNavigation ? pagePath(request) : request);
    if (cached) return cached;
    if (request.destination === 'script') return askAgain(request);
    if (!isNavigation) throw new Error('Network unavailable');
    return new Response(OFFLINE_PAGE, { status: 503, headers: { 'Content-Type': 'text/html; charset=utf-8' } });
  }
}

/** In Firefox a page never gets a script that failed once, until it is loaded anew: a short break must not be seen. */
async function askAgain(request) {
  for (const pauseMs of [500, 1000, 2000]) {
    if (!navigator.onLine) break;
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
    const response = await ask(request).catch(() => null);
    if (response) return response;
  }
  throw new Error('Network unavailable');
}

/** A gateway answers in place of a server that is away. */
async function ask(request) {
  const response = await fetch(request);
  if (response.status >= 502 && response.status <= 504) throw new Error(`HTTP ${response.status}`);
  return response;
}

/** A page is the same whatever its query, and behind the slash that some web servers put after its address. */
function pagePath({ url }) {
  return new URL(url).pathname.replace(/(.)\/$/, '$1');
}

async function store(request, response) {
  try {
    const cache = await caches.open(CACHE_NAME);
    await cache.put(request, response);
  } catch {
    // A full device or a partial answer: the page has its answer all the same.
  }
}
