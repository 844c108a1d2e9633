import { MVC } from '#game/framework/MVC';
import { attribution } from '#game/sdk/attribution';

export class EventModel extends MVC.BaseModel {
  static readonly instance = new EventModel();

  /** The platform adapters fill this object before any controller is created. */
  readonly userVo = attribution;
}
