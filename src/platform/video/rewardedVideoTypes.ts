export interface RewardedVideo {
  /** Comes first, with the id of the user who will earn. */
  init(userId: string): void;
  /**
   * Shows a video and tells once how it went: `type` is "onError" when there is none, "onReward" when it has earned the
   * reward whose id is `data`, "onClose" when it was closed before that. Missing where no video can be shown.
   */
  load?(onShown: () => void): Promise<unknown>;
}
