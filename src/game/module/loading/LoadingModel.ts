import { MVC } from '#game/framework/MVC';

export class LoadingModel extends MVC.BaseModel {
  static readonly instance = new LoadingModel();

  /** While this is true, the curtain of `LoadingMapView` stays closed and hides the map. */
  isMapLoading = false;
}
