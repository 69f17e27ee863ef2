/** What the embedded page needs to join a meeting as the signed-in person. It holds secrets: never log or report it. */
export interface ZoomConfig {
  userName?: string;
  userEmail: string;
  meetingNumber: number;
  passWord: string;
  signature: string;
  integrationKey: string;
  apiKey: string;
  ov_token: string;
  appName: string;
}

/** What the embedded page answers, as `zoomResponseAction`. */
export const ZoomResponseAction = { RefreshSignature: 0, Received: 1 } as const;
