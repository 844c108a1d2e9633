import { MVC } from '#game/framework/MVC';
import { adAttribution } from '#game/sdk/attribution';

export class EventModel extends MVC.BaseModel {
  static readonly instance = new EventModel();

  /**
   * Describes how the player came to the game. The platform adapters fill this object before any controller is created.
   */
  readonly userVo = adAttribution;
}
