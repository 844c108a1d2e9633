import { MVC } from '#game/framework/MVC';

export class LoadingModel extends MVC.BaseModel {
  static readonly instance = new LoadingModel();

  /** The curtain stays closed for it. */
  isMapComing = false;
}
