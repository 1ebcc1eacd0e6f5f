/** What crosses the bridge has whatever shape the plug-in gives it. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Options = Record<string, any>;

export interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
  isOnline: boolean;
}

/** The native side of plug-ins, by "Plugin.method". */
export type NativeSide = Record<string, (options: Options, call: Call) => unknown>;

/** As a plug-in says no. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message = code,
  ) {
    super(message);
  }
}
