import { platform } from './platform';

/** Calls the native app that contains the page, if there is one. */
export const nativeBridge = {
  get isAvailable(): boolean {
    return !!platform.callNative;
  },

  /** Calls a static method of a native class. `signature` describes the types of the arguments. */
  callStaticMethod(className: string, method: string, signature = '', ...args: unknown[]): unknown {
    return platform.callNative?.(className, method, signature, args);
  },
};
