import type { CallPictures } from './callTypes';

/** Where the views of a browser find their pictures: the engine of this run. */
export const callPictures: { source: CallPictures | null } = { source: null };
