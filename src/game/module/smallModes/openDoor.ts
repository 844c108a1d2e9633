import { MODES, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { LevelController } from './LevelController';

/** Makes the controller of a mode that keeps nothing between its fights: its row tells all that there is to know. */
export function openDoor(gameMode: Mode): void {
  const model = Object.assign(new MVC.BaseModel(), { gameMode });
  class Door extends LevelController<typeof model> {
    override get classname(): string {
      return `${MODES[gameMode]!.folder}Controller`;
    }
  }
  new Door(model);
}
