// A loading layer with the percentage of an upload or download. At 100 % it shows that the files are being processed.
export function countingWait(text?: string) {
  const wait = GOD.fn.loading.wait(text);
  const count = (percent: number) =>
    wait.update(
      percent < 100 ? { percent } : { percent: null, text: GOD.fn.lang('system.upload_text3') },
    );
  return {
    count,
    /** `expected` is 0 if the size is unknown. */
    countBytes(received: number, expected: number) {
      if (expected) count(Math.floor((100 * received) / expected));
    },
    end: wait.end,
  };
}
