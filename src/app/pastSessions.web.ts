import { useAuthStore } from '@/stores/useAuthStore';

// A browser's history still contains screens from before a sign-in or sign-out. Going back to one restarts the app.
window.addEventListener('popstate', () =>
  setTimeout(() => {
    const isSignIn = /^\/(check-staff|login|forgot-password.*)$/.test(window.location.pathname);
    if (isSignIn === !!useAuthStore.getState().user) window.location.replace('/');
  }, 0),
);
