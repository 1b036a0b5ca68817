const COLORS = ['rgba(0,0,0,.8)', '#FE7868', '#68FE78', '#FEDC68'];

/** The colour for the state of a record. An unknown state has the same colour as a finished one. */
export const stateDot = (state: number) => COLORS[state] ?? COLORS[0];
