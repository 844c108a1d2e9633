import { Time } from '#game/framework/time/Time';
import { BaseController } from './BaseController';
import type { BaseModel } from './BaseModel';
import { hub } from './hub';

/** A controller with its model. */
export class MController<M extends BaseModel = BaseModel> extends BaseController {
  protected _model!: M;

  get classname(): string {
    return 'MController';
  }

  get mode(): M {
    return this._model;
  }

  setup(model: M): boolean {
    this._model = model;
    return true;
  }

  /** Whether the server's day is another one than at the last `setDay`. */
  get isNewDay(): boolean {
    return hub.storage.getNumber(this.dayKey, 0) !== today();
  }

  setDay(): void {
    hub.storage.setNumber(this.dayKey, today());
  }

  private get dayKey(): string {
    return `${this.classname}_Day`;
  }
}

const today = (): number => new Date(Time.serverTimeMs).getDate();
