/*
 * Names what can happen to a call, in two groups: what a person chooses, and what follows from it
 * at the server. Both groups have a Block Caller, kept apart by the source in the action type:
 * "[Video Call] Block Caller" opens the question, and "[Video Calls Api] Block Caller" sends the
 * request. Merging the sources would make the two collide and let the confirmation trigger itself.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { VideoCallInvite } from '../video-call.models';

export const VideoCallActions = createActionGroup({
  source: 'Video Call',
  events: {
    'Accept Call': props<{ incomingCall: VideoCallInvite }>(),
    'Decline Call': props<{ incomingCall: VideoCallInvite }>(),
    /** Asks first. */
    'Block Caller': props<{ incomingCall: VideoCallInvite }>(),
    /** Takes back one's own call. */
    'Cancel Call': emptyProps(),
  },
});

export const VideoCallsApiActions = createActionGroup({
  source: 'Video Calls Api',
  events: {
    'Invite To Call Success': props<{ incomingCall: VideoCallInvite }>(),
    'Invite To Call Failure': props<{ error: HttpErrorResponse }>(),
    'Accept Call Success': props<{ incomingCall: VideoCallInvite }>(),
    'Accept Call Failure': props<{ error: HttpErrorResponse }>(),
    'Decline Call Success': emptyProps(),
    'Decline Call Failure': props<{ error: HttpErrorResponse }>(),
    /** Once confirmed. */
    'Block Caller': props<{ incomingCall: VideoCallInvite }>(),
    'Block Caller Success': props<{ fName: string }>(),
    'Block Caller Failure': props<{ error: HttpErrorResponse }>(),
    'Cancel Call Success': emptyProps(),
    'Cancel Call Failure': props<{ error: HttpErrorResponse }>(),
  },
});
