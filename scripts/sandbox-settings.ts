import { DESIGNATED_EMPLOYEE_EMAIL, OWNER_EMAIL } from '#sandbox/users.ts';

/** Where pages and service answer. `PORT` moves both, so that several can run side by side. */
export const PAGES_PORT = Number(process.env.PORT ?? 4300);
export const SERVICE_PORT = PAGES_PORT + 1;

/**
 * The build settings of a product that works with the sandbox. Pages and service have different host names, because
 * the offline worker tells them apart by it.
 */
export const SANDBOX_SETTINGS = {
  API_BASE_URL: `http://127.0.0.1:${SERVICE_PORT}`,
  OWNER_EMAIL,
  DESIGNATED_EMPLOYEE_EMAIL,
};

/** Kept apart from `build/`, which is for real services. */
export const SANDBOX_BUILD = process.env.BUILD_DIRECTORY ?? '.sandbox-build';
