import { Time } from '#game/framework/time/Time';
import { BaseController } from './BaseController';
import type { BaseModel } from './BaseModel';
import { gameManager } from './gameManager';

/** Base class of controllers that have a model. */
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

  /** Whether the server's date has changed since `setDay` was last called. */
  get isNewDay(): boolean {
    return gameManager.storage.getNumber(this.lastActiveDayStorageKey, 0) !== getServerDayOfMonth();
  }

  setDay(): void {
    gameManager.storage.setNumber(this.lastActiveDayStorageKey, getServerDayOfMonth());
  }

  private get lastActiveDayStorageKey(): string {
    return `${this.classname}_Day`;
  }
}

const getServerDayOfMonth = (): number => new Date(Time.serverTimeMs).getDate();
