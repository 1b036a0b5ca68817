export const SendStatus = { WAIT: 0, PROCESS: 1, SUCCESS: 2, FAIL: 3 } as const;
