import { useAuthStore } from '@/stores/useAuthStore';

// A browser keeps the screens from before a sign-in or sign-out. Whoever goes back to them starts anew instead.
window.addEventListener('popstate', () =>
  setTimeout(() => {
    const isSignIn = /^\/(check-staff|login|forgot-password.*)$/.test(window.location.pathname);
    if (isSignIn === !!useAuthStore.getState().user) window.location.replace('/');
  }, 0),
);
