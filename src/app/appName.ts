/** `name`: the phone's native code starts the app by this name. */
export const appName = { name: 'OrbelleAI', displayName: 'OrbelleAI' };
