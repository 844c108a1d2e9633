import { component, field, Node, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam } from '#game/module/miniGames/LevelWorld';
import { CastleAttackWorld } from '../game/CastleAttackWorld';

/**
 * The launcher's pulse before a soldier appears. It starts `lead` seconds before the soldier's preparation time is
 * over.
 */
const LAUNCHER_PULSE_ANIMATION = { lead: 0.3, scale: 1.3, seconds: 0.1 };

@component('M36_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M36_FightScene extends LevelScene<CastleAttackWorld> {
  @field(Node) launcher!: Node;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M36_Launcher_Anim, this.playLauncherAnim, this);
  }

  protected override createWorld(param: LevelParam): CastleAttackWorld {
    return new CastleAttackWorld(param);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.game) this.launcher.setPosition(this.game.joytPos.x, this.game.joytPos.y);
  }

  playLauncherAnim(): void {
    tween(this.launcher.getChildByName('launcher_top')!)
      .delay(Math.max(0, this.game!.soldierPreparationSeconds - LAUNCHER_PULSE_ANIMATION.lead))
      .to(LAUNCHER_PULSE_ANIMATION.seconds, { scale: LAUNCHER_PULSE_ANIMATION.scale })
      .to(LAUNCHER_PULSE_ANIMATION.seconds, { scale: 1 })
      .start();
  }
}
