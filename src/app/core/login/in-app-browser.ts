import { DefaultWebViewOptions, InAppBrowser } from '@capacitor/inappbrowser';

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
  await InAppBrowser.openInWebView({ url: loginUrl, options: DefaultWebViewOptions });
}
