import { GAME_MODES, type Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { LevelController } from './LevelController';

/**
 * Creates the controller of a mode that stores no data between its fights. The mode's entry in `GAME_MODES` defines
 * everything else.
 */
export function registerLevelController(gameMode: Mode): void {
  const model = Object.assign(new MVC.BaseModel(), { gameMode });
  class FightOnlyController extends LevelController<typeof model> {
    override get classname(): string {
      return `${GAME_MODES[gameMode]!.folder}Controller`;
    }
  }
  new FightOnlyController(model);
}
