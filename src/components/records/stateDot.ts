const COLORS = ['rgba(0,0,0,.8)', '#FE7868', '#68FE78', '#FEDC68'];

/** How a record stands; one that is not known looks like one that is over. */
export const stateDot = (state: number) => COLORS[state] ?? COLORS[0];
