// A loading layer with the percentage of an upload or download. At 100 % it shows that the files are being processed.
export function countingWait(text?: string) {
  const wait = GOD.fn.loading.wait(text);
  return {
    count: (percent: number) =>
      wait.update(
        percent < 100 ? { percent } : { percent: null, text: GOD.fn.lang('system.upload_text3') },
      ),
    end: wait.end,
  };
}
