/** The outside page that a module shows. */
export interface IframeModuleData {
  /** Id of the module. */
  module: number;
  iframe_url: string | null;
}
