/** The keys in the browser's storage that `head-start.ts` reads besides the client. */
export const StorageKey = {
  deviceId: 'device-id',
  /** The app that somebody chose in a build for several. */
  containerApp: 'ov-container-new',
  language: (appName: string): string => `language-${appName}`,
  /** From which app somebody has entered this one. */
  portal: (appName: string): string => `${appName}-portal-config`,
} as const;
