// The splash screen. The page brings it along, so it shows before any script has run.
const layer = () => (typeof document === 'undefined' ? null : document.getElementById('splash'));

export const splash = {
  show: () => layer()?.removeAttribute('hidden'),
  hide: () => layer()?.setAttribute('hidden', ''),
};

/** Phones need a layer of their own to show the splash screen once more. */
export const SplashLayer = () => null;
