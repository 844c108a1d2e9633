import { MVC } from '#game/framework/MVC';
import { PetModel } from './PetModel';

/** Reserved for pets, which have no function in the lobby yet. This controller is currently not created. */
export class PetController extends MVC.MController<PetModel> {
  constructor() {
    super();
    this.setup(PetModel.instance);
  }

  override get classname(): string {
    return 'PetController';
  }
}
