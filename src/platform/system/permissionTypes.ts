/** "album" is for saving pictures, "files" for reading the files of other apps. */
export type Permission = 'camera' | 'microphone' | 'location' | 'album' | 'files';

/** "blocked": the system won't ask the user again. */
export type PermissionState = 'granted' | 'denied' | 'blocked';

export interface Permissions {
  state(permission: Permission): Promise<PermissionState>;
  /** Requests all permissions together. The answers have the same order. */
  request(permissions: readonly Permission[]): Promise<PermissionState[]>;
  requestNotifications(): Promise<void>;
}
