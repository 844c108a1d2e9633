import type { Size } from '#engine';
import { Role } from '#game/module/fight/entity/Role';
import { endFight } from '#game/module/fight/util/endFight';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { LevelWorld } from './LevelWorld';

/** Of his picture: what can be hit. */
const BODY = 0.7;

/** Fires up the field by himself, while the player moves him sideways; with him the level is lost. */
export abstract class LaneHero extends Role {
  /** His shots come faster than others act. */
  protected override readonly _logicTime = 0;

  override get game(): LevelWorld | null {
    return super.game as LevelWorld | null;
  }

  override get settingScale(): number {
    return 0.5;
  }

  override onNewSize({ width, height }: Size): void {
    this.fitTo({ width: BODY * width, height: BODY * height } as Size);
    this.skillMgr?.launchPoint.set(this.bodyPosition.subSelf(this.position));
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    const taken = super.behit(hurt);
    if (taken) this.game?.showDamageDisplay(taken, this.haedPosition);
    return taken;
  }

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game?.sendEvent('BatchFail');
    quorinSdk.vibrate(0);
    endFight(false);
  }
}
