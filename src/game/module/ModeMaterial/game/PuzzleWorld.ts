import { type Node, system } from '#engine';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { LEVEL_EVENT } from '../common/LevelConstant';
import { ModeMaterialModel } from '../ModeMaterialModel';

/**
 * A world without fighters. Components on the level's nodes run the game, and they continue when the fight is paused.
 */
export class PuzzleWorld extends LevelWorld {
  override get mode(): ModeMaterialModel {
    return ModeMaterialModel.instance;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    const change = on ? 'on' : 'off';
    system[change](LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL, this.onImageMissing, this);
    system[change](LEVEL_EVENT.GAME_LOST, this.onLevelLost, this);
    system[change](LEVEL_EVENT.GAME_WON, this.onLevelWon, this);
  }

  /** Turns on physics before the map loads, because the bodies of a level already collide in the first physics step. */
  override loadMap(gameNode: Node, done: () => void): void {
    Manager.setGroupMatrixByStr('Monsetr', 'Monsetr', true);
    Manager.setPhysics(true);
    super.loadMap(gameNode, done);
  }

  protected override async setUp(): Promise<void> {}

  override gamePause(): void {}

  /** Returns to the lobby, because a level can't be played without its images. */
  private onImageMissing(): void {
    this.returnToLobbyWithError();
  }

  private onLevelLost(): void {
    endFight(false);
  }

  private onLevelWon(): void {
    endFight(true);
  }

  override destroy(): void {
    super.destroy();
    Manager.setPhysics(false);
  }
}
