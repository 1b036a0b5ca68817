/** The phone's native code starts the app by `name`. */
export const appName = { name: 'OrbelleAI', displayName: 'OrbelleAI' };
