// A loading layer that counts up while files are sent or fetched, and tells at the end that they are being worked on.
export function countingWait(text?: string) {
  const wait = GOD.fn.loading.wait(text);
  return {
    count: (percent: number) =>
      wait.tell(
        percent < 100 ? { percent } : { percent: null, text: GOD.fn.lang('system.upload_text3') },
      ),
    end: wait.end,
  };
}
