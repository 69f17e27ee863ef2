/** A failure to start the camera, a refusal included, is the stream's error. */
export type ScanEvent = { state: 'no-camera' | 'scanning' } | { state: 'done'; text?: string };
