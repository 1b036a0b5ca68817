/** Leaves out the first call: a screen that loads when it is built hears of its first focus at the same time. */
export function afterFirst(action: () => unknown) {
  let isFirst = true;
  return () => {
    if (!isFirst) void action();
    isFirst = false;
  };
}
