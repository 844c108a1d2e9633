/*
 * Provides the single shared model instance that the pet controller is set up with.
 */
import { MVC } from '#game/framework/MVC';

export class PetModel extends MVC.BaseModel {
  static readonly instance = new PetModel();
}
