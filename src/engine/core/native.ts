import { host } from './host';

/** Calls the native app that contains the page, if there is one. */
export const native = {
  get isAvailable(): boolean {
    return !!host.callNative;
  },

  /** Calls a static method of a native class. `signature` describes the types of the arguments. */
  callStatic(className: string, method: string, signature = '', ...args: unknown[]): unknown {
    return host.callNative?.(className, method, signature, args);
  },
};
