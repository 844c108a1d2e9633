import { MVC } from '#game/framework/MVC';
import { attribution } from '#game/sdk/attribution';

export class EventModel extends MVC.BaseModel {
  static readonly instance = new EventModel();

  /** The hosts write it before any feature is there. */
  readonly userVo = attribution;
}
