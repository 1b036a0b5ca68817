export interface RewardedVideo {
  /** Comes first, with the id of the user who will earn. */
  init(userId: string): void;
  /**
   * Shows a video and tells once how it went: `type` is "onError" when there is none, "onReward" when it has earned the
   * reward whose id is `data`, "onClose" when it was closed before that. Missing where no video can be shown. With the
   * signal nobody waits for it any more.
   */
  load?(onShown: () => void, signal: AbortSignal): Promise<unknown>;
}
