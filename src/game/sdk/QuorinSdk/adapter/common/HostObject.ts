import { log } from '#engine';

/** An error reported by a host. Some hosts use the first two fields, others the last two. */
export interface HostError {
  errCode?: number;
  errMsg?: string;
  code?: number;
  msg?: string;
}

/** The callbacks of an asynchronous operation. Either `success` or `fail` is called, then `complete`. */
export interface ResultHandlers<Answer = unknown> {
  success?(answer: Answer): void;
  fail?(error: HostError): void;
  complete?(): void;
}

/** An asynchronous operation. Its options contain the callbacks for the answer. */
export type AsyncOperation<Options = object, Answer = unknown> = (
  options: Options & ResultHandlers<Answer>,
) => unknown;

/** Adds a handler for an event that the host may report many times. */
export type AddListener<Event = void> = (handler: (event: Event) => void) => void;

type Operation = (...args: never[]) => unknown;
type ArgsOf<F> = Extract<F, Operation> extends (...args: infer A) => unknown ? A : never;
type ResultOf<F> = Extract<F, Operation> extends (...args: never[]) => infer R ? R : never;
type OptionsOf<F> = Omit<ArgsOf<F>[0] & object, keyof ResultHandlers>;
type AnswerOf<F> = ArgsOf<F>[0] extends ResultHandlers<infer A> ? A : never;

/**
 * The global object of a host. The object or some of its operations may be missing, and calls may fail. The game
 * continues in all of these cases.
 */
export class HostObject<H extends object> {
  readonly api: H | undefined;

  constructor(readonly name: string) {
    this.api = (globalThis as Record<string, unknown>)[name] as H | undefined;
  }

  has(...operations: (keyof H)[]): boolean {
    return operations.every((operation) => typeof this.api?.[operation] === 'function');
  }

  /** Calls an operation. Returns undefined if the host lacks it or if it throws. */
  call<K extends keyof H & string>(operation: K, ...args: ArgsOf<H[K]>): ResultOf<H[K]> | undefined {
    if (!this.has(operation)) return undefined;
    try {
      return (this.api![operation] as (...all: unknown[]) => ResultOf<H[K]>)(...args);
    } catch (error) {
      log.warn(`${this.name}.${operation}`, getErrorMessage(error));
      return undefined;
    }
  }

  /** Calls an asynchronous operation and resolves with its answer. Rejects if the host lacks it or reports an error. */
  callAsync<K extends keyof H & string>(operation: K, options: OptionsOf<H[K]>): Promise<AnswerOf<H[K]>> {
    return new Promise((success, fail) => {
      if (!this.has(operation)) throw new Error(`${this.name} has no ${operation}`);
      (this.api![operation] as (all: object) => unknown)({ ...options, success, fail });
    });
  }
}

/** Returns the part of an error that may be logged. The rest may contain private data of the player. */
export function getErrorMessage(error: unknown): unknown {
  const { errMsg, msg, message, errCode, code } = Object(error) as HostError & Partial<Error>;
  return errMsg ?? msg ?? message ?? errCode ?? code ?? 'failed';
}
