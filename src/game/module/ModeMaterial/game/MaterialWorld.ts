import { type Node, system } from '#engine';
import { Manager } from '#game/manager/Manager';
import { endFight } from '#game/module/fight/util/endFight';
import { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { LEVEL_EVENT } from '../common/LevelConstant';
import { ModeMaterialModel } from '../ModeMaterialModel';

/** Nobody fights here: the level's own components play, and go on whatever stands still. */
export class MaterialWorld extends LevelWorld {
  override get mode(): ModeMaterialModel {
    return ModeMaterialModel.instance;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    const change = on ? 'on' : 'off';
    system[change](LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL, this.onMissing, this);
    system[change](LEVEL_EVENT.GAME_LOST, this.onLost, this);
    system[change](LEVEL_EVENT.GAME_WON, this.onWon, this);
  }

  /** The bodies of a level meet each other from its first step on. */
  override loadMap(gameNode: Node, done: () => void): void {
    Manager.setGroupMatrixByStr('Monsetr', 'Monsetr', true);
    Manager.setPhysics(true);
    super.loadMap(gameNode, done);
  }

  protected override async setUp(): Promise<void> {}

  override gamePause(): void {}

  /** A level without its pictures can't be played. */
  private onMissing(): void {
    this.leadBack();
  }

  private onLost(): void {
    endFight(false);
  }

  private onWon(): void {
    endFight(true);
  }

  override destroy(): void {
    super.destroy();
    Manager.setPhysics(false);
  }
}
