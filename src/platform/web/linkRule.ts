// Which addresses may be handed to the system: pages, calls and mails, and the apps that the caller names.
const OPEN_TO_ALL = ['http', 'https', 'tel', 'sms', 'mailto'];

const schemeOf = (url: string) => /^\s*([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

export function checkLink(url: string, appSchemes: readonly string[]) {
  const scheme = schemeOf(url);
  if (![...OPEN_TO_ALL, ...appSchemes].includes(scheme)) throw new Error(`refused: ${scheme}`);
  return scheme;
}
