import { log } from '#engine';

/** What a host tells of a failure: some hosts have one pair of fields, some the other. */
export interface HostError {
  errCode?: number;
  errMsg?: string;
  code?: number;
  msg?: string;
}

/** How an operation that takes its time answers: by one of the first two, and then by the third. */
export interface Handlers<Answer = unknown> {
  success?(answer: Answer): void;
  fail?(error: HostError): void;
  complete?(): void;
}

/** An operation that takes its time. */
export type Asked<Options = object, Answer = unknown> = (options: Options & Handlers<Answer>) => unknown;

/** Hears something that the host tells again and again. */
export type Hears<Event = void> = (handler: (event: Event) => void) => void;

type Operation = (...args: never[]) => unknown;
type ArgsOf<F> = Extract<F, Operation> extends (...args: infer A) => unknown ? A : never;
type ResultOf<F> = Extract<F, Operation> extends (...args: never[]) => infer R ? R : never;
type OptionsOf<F> = Omit<ArgsOf<F>[0] & object, keyof Handlers>;
type AnswerOf<F> = ArgsOf<F>[0] extends Handlers<infer A> ? A : never;

/**
 * The global object of a host. It may be missing, and so may each of its operations; those that are there may fail. The
 * game goes on without.
 */
export class HostObject<H extends object> {
  readonly api: H | undefined;

  constructor(readonly name: string) {
    this.api = (globalThis as Record<string, unknown>)[name] as H | undefined;
  }

  has(...operations: (keyof H)[]): boolean {
    return operations.every((operation) => typeof this.api?.[operation] === 'function');
  }

  /** What the operation returns; nothing when the host lacks it, or when it fails. */
  call<K extends keyof H & string>(operation: K, ...args: ArgsOf<H[K]>): ResultOf<H[K]> | undefined {
    if (!this.has(operation)) return undefined;
    try {
      return (this.api![operation] as (...all: unknown[]) => ResultOf<H[K]>)(...args);
    } catch (error) {
      log.warn(`${this.name}.${operation}`, messageOf(error));
      return undefined;
    }
  }

  /** The answer to an operation that takes its time; rejects when the host refuses or can't. */
  ask<K extends keyof H & string>(operation: K, options: OptionsOf<H[K]>): Promise<AnswerOf<H[K]>> {
    return new Promise((success, fail) => {
      if (!this.has(operation)) throw new Error(`${this.name} has no ${operation}`);
      (this.api![operation] as (all: object) => unknown)({ ...options, success, fail });
    });
  }
}

/** Nothing else of it goes into the console: an answer may hold what belongs to the player alone. */
export function messageOf(error: unknown): unknown {
  const { errMsg, msg, message, errCode, code } = Object(error) as HostError & Partial<Error>;
  return errMsg ?? msg ?? message ?? errCode ?? code ?? 'failed';
}
