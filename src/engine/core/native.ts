/** Calls into an app shell; there is none around a page. */
export const native = {
  callStatic(_class: string, _method: string, _signature?: string, ..._args: unknown[]): unknown {
    return undefined;
  },
};
