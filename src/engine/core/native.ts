import { host } from './host';

/** Calls into the app shell around the page, if there is one. */
export const native = {
  get isThere(): boolean {
    return !!host.shell;
  },

  /** Static methods of the shell's classes, by the signature of their arguments. */
  callStatic(className: string, method: string, signature = '', ...args: unknown[]): unknown {
    return host.shell?.(className, method, signature, args);
  },
};
