import { MVC } from '#game/framework/MVC';
import { PetModel } from './PetModel';

/** Keeps the place of the pets, who have nothing to do in the lobby yet; nobody makes it. */
export class PetController extends MVC.MController<PetModel> {
  constructor() {
    super();
    this.setup(PetModel.instance);
  }

  override get classname(): string {
    return 'PetController';
  }
}
