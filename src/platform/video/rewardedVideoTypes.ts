export interface RewardedVideo {
  /** Must be called first, with the id of the user who receives the reward. */
  init(userId: string): void;
  /**
   * Shows a video and returns how it ended. `type` is "onError" if there is no video, "onClose" if the user closed it
   * too early, and "onReward" if the user has earned the reward with the id `data`. The signal cancels the loading.
   * Undefined where no videos can be shown.
   */
  load?(onShown: () => void, signal: AbortSignal): Promise<unknown>;
}
