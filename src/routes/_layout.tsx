/*
 * Wires up the root layout, its error boundary and a separate error page for screens.
 */
import { ScreenErrorPage } from '@/app/ErrorPage';

export { ErrorPage as ErrorBoundary } from '@/app/ErrorPage';
export { default } from '@/app/RootLayout';

export const unstable_settings = { screenErrorBoundary: ScreenErrorPage };
