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
const WEB_VIEW = {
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

const InAppBrowser = registerPlugin<InAppBrowserPlugin>('InAppBrowser');

/** Watches the provider's pages for the one that carries the token. `addresses` tell whose pages may do so. */
export async function openForToken(
  loginUrl: string,
  addresses: (string | null | undefined)[],
  takeToken: (token: string) => void,
): Promise<void> {
  const trustedHosts = addresses.map((address) =>
    /^(?:https?:\/\/)?([^/]*)/i.exec(address ?? '')?.[1].toLowerCase(),
  );
  let token: string | null = null;

  const listeners = await Promise.all([
    InAppBrowser.addListener('browserPageNavigationCompleted', ({ url = '' }) => {
      const page = URL.canParse(url) ? new URL(url) : undefined;
      // Anybody could write a link with a token of their own into a page.
      token = page?.host && trustedHosts.includes(page.host) ? page.searchParams.get('token') : null;
      if (token) void InAppBrowser.close();
    }),
    InAppBrowser.addListener('browserClosed', () => {
      for (const listener of listeners) void listener.remove();
      if (token) takeToken(token);
    }),
  ]);
  await InAppBrowser.openInWebView({ url: loginUrl, options: WEB_VIEW });
}
