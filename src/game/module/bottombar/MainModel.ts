import { MVC } from '#game/framework/MVC';

export class MainModel extends MVC.BaseModel {
  static readonly instance = new MainModel();
}
