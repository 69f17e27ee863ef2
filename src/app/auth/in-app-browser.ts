import { PluginListenerHandle, registerPlugin } from '@capacitor/core';

/** The part of the phone bridge's in-app browser that the client uses. */
interface InAppBrowserPlugin {
  openInWebView(options: { url: string; options: typeof WEB_VIEW }): Promise<void>;
  close(): Promise<void>;
  addListener(
    event: 'browserPageNavigationCompleted',
    listener: (page: { url?: string }) => void,
  ): Promise<PluginListenerHandle>;
  addListener(event: 'browserClosed', listener: () => void): Promise<PluginListenerHandle>;
}

/** The bridge has no defaults of its own; the numbers are its codes for "top" and for a full screen. */
export const WEB_VIEW = {
  showURL: true,
  showToolbar: true,
  clearCache: true,
  clearSessionCache: true,
  mediaPlaybackRequiresUserAction: false,
  closeButtonText: 'Close',
  toolbarPosition: 0,
  showNavigationButtons: true,
  leftToRight: false,
  android: { allowZoom: false, hardwareBack: true, pauseMedia: true, isIsolated: true },
  iOS: {
    allowOverScroll: true,
    enableViewportScale: false,
    allowInLineMediaPlayback: false,
    surpressIncrementalRendering: false,
    viewStyle: 2,
    animationEffect: 2,
    allowsBackForwardNavigationGestures: true,
  },
};

export const InAppBrowser = registerPlugin<InAppBrowserPlugin>('InAppBrowser');
