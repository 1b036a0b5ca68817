/** What a feature may need the user's leave for: "album" to save pictures, "files" to read what others saved. */
export type Permission = 'camera' | 'microphone' | 'location' | 'album' | 'files';

/** "blocked": the system won't ask again. "limited": only a part, some of the photos say. */
export type PermissionState = 'granted' | 'limited' | 'denied' | 'blocked';

export interface Permissions {
  state(permission: Permission): Promise<PermissionState>;
  /** Asks for all of them in one go; the answers stand in the same order. */
  request(permissions: readonly Permission[]): Promise<PermissionState[]>;
  requestNotifications(): Promise<void>;
}
