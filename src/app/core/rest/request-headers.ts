/** How the API learns who asks. */
export const RequestHeaders = {
  login: (token: string) => ({ Authorization: `Token ${token}` }),
  language: (code: string) => ({ 'Accept-Language': code }),
  device: (id: string) => ({ 'X-OV-Device-ID': id }),
  /** The way by which somebody came to the open app. */
  entryPoint: (appName: string | undefined, containerApp: string | undefined, portal: string | undefined) => {
    const entryPoint = containerApp === appName ? 'container' : portal || appName;
    return entryPoint ? { 'X-OV-APP-ENTRY-POINT': entryPoint } : undefined;
  },
};
