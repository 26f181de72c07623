/*
 * Keeps an offline copy of the application's shell and of the files that its pages load. The network always comes
 * first, and nothing of the service's data is ever stored.
 */

// A new version drops the whole offline copy of every device.
const CACHE_NAME = 'quenvale-erp-app-v3';

const PRECACHED = ['/dashboard', '/crm', '/orders', '/production', '/manifest.webmanifest', '/quenvale-app-icon.png'];

// The page that registers this worker knows the build's settings; see register-service-worker.tsx.
const SERVICE_HOSTING_DOMAIN = new URL(self.location.href).searchParams.get('service');

const OFFLINE_PAGE = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>Could not load</title>
<style>
body { min-height: 100dvh; margin: 0; display: grid; place-content: center; justify-items: center; gap: 20px;
  padding: 24px; box-sizing: border-box; text-align: center; color: #0f172a; background: #f8fafc;
  font: 16px/1.5 system-ui, "Segoe UI", Roboto, sans-serif; }
p { margin: 0; max-width: 22rem; text-wrap: balance; }
button { min-height: 44px; padding: 0 28px; border: 0; border-radius: 8px; color: #fff; background: #ee1c25;
  font: inherit; font-weight: 600; cursor: pointer; }
</style>
</head>
<body>
<p>This page could not load. Check your internet connection.</p>
<button type="button" onclick="location.reload()">Retry</button>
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

async function precache() {
  const cache = await caches.open(CACHE_NAME);
  // 'no-cache' asks the server whether the browser's own copy still holds.
  await cache.addAll(PRECACHED.map((path) => new Request(path, { cache: 'no-cache' })));
}

async function dropOtherCaches() {
  const names = await caches.keys();
  await Promise.all(names.filter((name) => name !== CACHE_NAME).map((name) => caches.delete(name)));
}

function isHandled(request) {
  const { hostname, pathname } = new URL(request.url);
  const isService = Boolean(SERVICE_HOSTING_DOMAIN) && hostname.includes(SERVICE_HOSTING_DOMAIN);
  return request.method === 'GET' && !pathname.startsWith('/api') && !isService;
}

async function answer(event) {
  const { request } = event;
  const isNavigation = request.mode === 'navigate';
  try {
    const response = await fetch(request);
    if (response.ok && !isNavigation) event.waitUntil(store(request, response.clone()));
    return response;
  } catch {
    const cached = await caches.match(request);
    if (cached) return cached;
    if (!isNavigation) throw new Error('Network unavailable');
    return new Response(OFFLINE_PAGE, { status: 503, headers: { 'Content-Type': 'text/html; charset=utf-8' } });
  }
}

async function store(request, response) {
  try {
    const cache = await caches.open(CACHE_NAME);
    await cache.put(request, response);
  } catch {
    // A full device or a partial answer: the page has its answer all the same.
  }
}
