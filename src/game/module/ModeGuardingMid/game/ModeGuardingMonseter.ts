import { component, field } from '#engine';
import { State } from '#game/fsm/State';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import type { Hurt } from '#game/module/fight/util/Hurt';
import type { MGuardingRole } from './MGuardingRole';

/** IDs of monsters that die in a larger explosion. */
const EXPLODING_MONSTER_IDS = [80003, 80004];

/**
 * An enemy that walks down the field. The fight is lost when it reaches the hero. Enemies with `dropExpRatio` in their
 * table row just disappear there.
 */
@component('ModeGuardingMonseter')
export class ModeGuardingMonseter extends MonsterTidal {
  @field(Number) dieSpineScale1 = 1;
  @field(Number) dieSpineScale2 = 1;

  get bBarrel(): boolean {
    return Boolean(this.lvCfg.dropExpRatio);
  }

  override get bAligning(): boolean {
    return Boolean(this.lvCfg.bronMatrix);
  }

  /** Always returns -1, so that the monster never stops to attack. It wins by reaching the hero. */
  override isInAttackRange(): -1 {
    return -1;
  }

  override init(): void {
    super.init();
    this.disableSidewaysDrift();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.reachPos();
  }

  reachPos(): void {
    const hero = this.game?.mainRole as MGuardingRole | null;
    if (!this.isActive || this.cutStateTag === State.Type.DEAD || !hero || this.node.y > hero.haedPosition.y)
      return;
    if (this.bBarrel) this.removeEntityToUpdate();
    else hero.toDead();
  }

  /** Does nothing, because hits don't push this monster back. */
  override toBeHit(): void {}

  override toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    super.toDead(hurt);
    const isBomb = EXPLODING_MONSTER_IDS.includes(this.monsterId);
    const { x, y } = this.bodyPosition;
    void this.game?.showEffectByPath(`bones/skill/fx_sdq_explosion${isBomb ? 2 : 1}`, {
      nodeAttr: { x, y, scale: isBomb ? this.dieSpineScale2 : this.dieSpineScale1 },
      spAttr: { defaultAnimation: 'animation', isPlayerOnLoad: true },
      delayRemove: 1,
    });
  }
}
