import { log } from '#engine';

/** An error reported by a platform. Some platforms set `errCode` and `errMsg`, others `code` and `msg`. */
export interface PlatformError {
  errCode?: number;
  errMsg?: string;
  code?: number;
  msg?: string;
}

/** The callbacks of an asynchronous function. First `success` or `fail` is called, then `complete`. */
export interface ResultCallbacks<Result = unknown> {
  success?(result: Result): void;
  fail?(error: PlatformError): void;
  complete?(): void;
}

/** An asynchronous function of a platform. The callbacks for the result are part of its options. */
export type AsyncFunction<Options = object, Result = unknown> = (
  options: Options & ResultCallbacks<Result>,
) => unknown;

/** A function of a platform that adds a listener for an event. */
export type AddListener<Event = void> = (handler: (event: Event) => void) => void;

type AnyFunction = (...args: never[]) => unknown;
type ArgsOf<F> = Extract<F, AnyFunction> extends (...args: infer A) => unknown ? A : never;
type ReturnValueOf<F> = Extract<F, AnyFunction> extends (...args: never[]) => infer R ? R : never;
type OptionsOf<F> = Omit<ArgsOf<F>[0] & object, keyof ResultCallbacks>;
type AsyncResultOf<F> = ArgsOf<F>[0] extends ResultCallbacks<infer A> ? A : never;

/**
 * Gives safe access to a platform's global object, such as `wx` on WeChat. The object or some of its functions may be
 * missing, and calls may fail, but the game continues in all of these cases.
 */
export class PlatformApi<Api extends object> {
  readonly nativeApi: Api | undefined;

  constructor(readonly name: string) {
    this.nativeApi = (globalThis as Record<string, unknown>)[name] as Api | undefined;
  }

  has(...functionNames: (keyof Api)[]): boolean {
    return functionNames.every((functionName) => typeof this.nativeApi?.[functionName] === 'function');
  }

  /** Calls a function. Returns undefined if it is missing or throws an error. */
  call<K extends keyof Api & string>(
    functionName: K,
    ...args: ArgsOf<Api[K]>
  ): ReturnValueOf<Api[K]> | undefined {
    if (!this.has(functionName)) return undefined;
    try {
      return (this.nativeApi![functionName] as (...all: unknown[]) => ReturnValueOf<Api[K]>)(...args);
    } catch (error) {
      log.warn(`${this.name}.${functionName}`, getErrorMessageOrCode(error));
      return undefined;
    }
  }

  /**
   * Calls an asynchronous function and resolves with its result. Rejects if the function is missing or reports an
   * error.
   */
  callAsPromise<K extends keyof Api & string>(
    functionName: K,
    options: OptionsOf<Api[K]>,
  ): Promise<AsyncResultOf<Api[K]>> {
    return new Promise((success, fail) => {
      if (!this.has(functionName)) throw new Error(`${this.name} has no ${functionName}`);
      (this.nativeApi![functionName] as (all: object) => unknown)({ ...options, success, fail });
    });
  }
}

/** Returns only the message or the code of an error, because the rest may contain the player's private data. */
export function getErrorMessageOrCode(error: unknown): unknown {
  const { errMsg, msg, message, errCode, code } = Object(error) as PlatformError & Partial<Error>;
  return errMsg ?? msg ?? message ?? errCode ?? code ?? 'failed';
}
