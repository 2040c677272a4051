import { useAuthStore } from '@/stores/useAuthStore';

// A browser keeps the screens from before a sign-in or sign-out. Going back to them starts the app anew.
window.addEventListener('popstate', () =>
  setTimeout(() => {
    const isSignIn = /^\/(check-staff|login|forgot-password.*)$/.test(window.location.pathname);
    if (isSignIn === !!useAuthStore.getState().user) window.location.replace('/');
  }, 0),
);
