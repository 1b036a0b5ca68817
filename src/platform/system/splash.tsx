// The splash screen. It is part of the page, so it is visible before any script has run.
const layer = () => (typeof document === 'undefined' ? null : document.getElementById('splash'));

export const splash = {
  show: () => layer()?.removeAttribute('hidden'),
  hide: () => layer()?.setAttribute('hidden', ''),
};

/** Only phones need a layer to show the splash screen again. */
export const SplashLayer = () => null;
