import { MVC } from '#game/framework/MVC';

export class LoadingModel extends MVC.BaseModel {
  private static _instance: LoadingModel | undefined;

  static get instance(): LoadingModel {
    LoadingModel._instance ??= new LoadingModel();
    return LoadingModel._instance;
  }
}
