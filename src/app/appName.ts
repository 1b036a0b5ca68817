/** `name` is what the phone's script host starts. */
export const appName = { name: 'OrbelleAI', displayName: 'OrbelleAI' };
