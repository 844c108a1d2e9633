import { log } from '#engine';

/** An error reported by a platform. Some platforms set `errCode` and `errMsg`, others `code` and `msg`. */
export interface HostError {
  errCode?: number;
  errMsg?: string;
  code?: number;
  msg?: string;
}

/** The callbacks of an asynchronous function. First `success` or `fail` is called, then `complete`. */
export interface ResultHandlers<Result = unknown> {
  success?(result: Result): void;
  fail?(error: HostError): void;
  complete?(): void;
}

/** An asynchronous function of a platform. The callbacks for the result are part of its options. */
export type AsyncOperation<Options = object, Result = unknown> = (
  options: Options & ResultHandlers<Result>,
) => unknown;

/** A function of a platform that adds a listener for an event. */
export type AddListener<Event = void> = (handler: (event: Event) => void) => void;

type Operation = (...args: never[]) => unknown;
type ArgsOf<F> = Extract<F, Operation> extends (...args: infer A) => unknown ? A : never;
type ResultOf<F> = Extract<F, Operation> extends (...args: never[]) => infer R ? R : never;
type OptionsOf<F> = Omit<ArgsOf<F>[0] & object, keyof ResultHandlers>;
type AnswerOf<F> = ArgsOf<F>[0] extends ResultHandlers<infer A> ? A : never;

/**
 * Gives safe access to a platform's global object, such as `wx` on WeChat. The object or some of its functions may be
 * missing, and calls may fail, but the game continues in all of these cases.
 */
export class HostObject<Api extends object> {
  readonly api: Api | undefined;

  constructor(readonly name: string) {
    this.api = (globalThis as Record<string, unknown>)[name] as Api | undefined;
  }

  has(...operations: (keyof Api)[]): boolean {
    return operations.every((operation) => typeof this.api?.[operation] === 'function');
  }

  /** Calls a function. Returns undefined if it is missing or throws an error. */
  call<K extends keyof Api & string>(operation: K, ...args: ArgsOf<Api[K]>): ResultOf<Api[K]> | undefined {
    if (!this.has(operation)) return undefined;
    try {
      return (this.api![operation] as (...all: unknown[]) => ResultOf<Api[K]>)(...args);
    } catch (error) {
      log.warn(`${this.name}.${operation}`, getErrorMessage(error));
      return undefined;
    }
  }

  /**
   * Calls an asynchronous function and resolves with its result. Rejects if the function is missing or reports an
   * error.
   */
  callAsync<K extends keyof Api & string>(
    operation: K,
    options: OptionsOf<Api[K]>,
  ): Promise<AnswerOf<Api[K]>> {
    return new Promise((success, fail) => {
      if (!this.has(operation)) throw new Error(`${this.name} has no ${operation}`);
      (this.api![operation] as (all: object) => unknown)({ ...options, success, fail });
    });
  }
}

/** Returns only the message or the code of an error, because the rest may contain the player's private data. */
export function getErrorMessage(error: unknown): unknown {
  const { errMsg, msg, message, errCode, code } = Object(error) as HostError & Partial<Error>;
  return errMsg ?? msg ?? message ?? errCode ?? code ?? 'failed';
}
