import { index, type RouteConfig, route } from '@react-router/dev/routes';

/** Every address of the product and the file of its page. */
export default [
  index('foundation/entry/home.tsx'),
  route('shop', 'foundation/entry/home.tsx', { id: 'shop' }),
  route('login', 'foundation/entry/login.tsx'),
  route('signup', 'foundation/entry/signup.tsx'),
  route('forgot-password', 'foundation/entry/forgot-password.tsx'),
  route('reset-password/:token', 'foundation/entry/reset-password.tsx'),
  route('dashboard', 'dashboards/dashboard/page.tsx'),
  route('404', 'foundation/entry/not-found.tsx', { id: '404' }),
  route('*', 'foundation/entry/not-found.tsx', { id: 'unknown' }),
] satisfies RouteConfig;
