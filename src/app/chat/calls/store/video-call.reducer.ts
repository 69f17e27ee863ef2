/*
 * Keeps the last successful outgoing invitation so that it can be cancelled later. Answering an
 * incoming call in whichever way, or a change of the signed-in person, clears it, so a later
 * cancel finds nothing to withdraw.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { VideoCallInvite } from '../video-call.models';
import { VideoCallActions, VideoCallsApiActions } from './video-call.actions';

interface VideoCallState {
  /** The call that the signed-in person has made last. */
  videoCall: VideoCallInvite | undefined;
}

const initialState: VideoCallState = { videoCall: undefined };

export const videoCallFeature = createFeature({
  name: 'videoCall',
  reducer: createReducer(
    initialState,
    on(VideoCallsApiActions.inviteToCallSuccess, (_, { incomingCall }): VideoCallState => ({
      videoCall: incomingCall,
    })),
    on(
      VideoCallActions.acceptCall,
      VideoCallActions.declineCall,
      VideoCallActions.blockCaller,
      AppCoreActions.personChanged,
      () => initialState,
    ),
  ),
});
