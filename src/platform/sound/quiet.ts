import { createListeners } from '../listeners';

/** The phone rings: what plays makes room. */
export const quiet = createListeners<[]>();
