import type { CallPictures } from './callTypes';

/** The current engine, from which each CallVideo in a browser gets its video. */
export const callPictures: { source: CallPictures | null } = { source: null };
