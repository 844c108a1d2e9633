import { MVC } from '#game/framework/MVC';
import { Mode } from './world/Mode';

export class FightModel extends MVC.BaseModel {
  private static _instance: FightModel | undefined;

  /** The mode that is being played, or NONE in the lobby. */
  cutMode = Mode.NONE;

  static getInstance(): FightModel {
    FightModel._instance ??= new FightModel();
    return FightModel._instance;
  }
}
