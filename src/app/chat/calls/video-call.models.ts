/** A call between two people. In an invitation, the names and the picture are the caller's. */
export interface VideoCallInvite {
  first_name: string;
  last_name: string;
  profile_picture: string | null;
  accept_call_endpoint: string;
  decline_call_endpoint: string;
  video_call_link: string;
}

export interface DeclinedCall {
  /** The person who ended the call. */
  cancelled_by: number;
  first_name: string;
}

export const VideoCallRealtimeEvent = {
  InviteToVideoCall: 'invite_to_video_call',
  /** Nothing has to follow: the call is in its window already. */
  VideoCallAccepted: 'video_call_accepted',
  VideoCallDeclined: 'video_call_declined',
} as const;

export type IncomingCallChoice = 'accept' | 'decline' | 'block';
