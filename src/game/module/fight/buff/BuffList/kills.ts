import { component, type Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { BuffItem } from '../BuffItem';
import { applyHitOrHeal, getValidCaster, hitTargetsAroundOwner } from '../hits';

/** A buff that is notified when the owner kills something. Subclasses define what happens then. */
@component('Buff_OnKill')
export class Buff_OnKill extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_Kill, this.onKill);
  }

  onKill(..._kill: unknown[]): void {}
}

/** A buff that gains a stack for each kill. */
@component('Buff_OnKillLayout')
export class Buff_OnKillLayout extends Buff_OnKill {
  override onLoad(): void {
    this.setLayer(0);
  }

  override onKill(): void {
    this.addLayer();
  }
}

/** Distance between a dead monster and the monsters that it splits into. */
const SPLIT_MONSTER_SPAWN_DISTANCE = 50;

/** A buff that makes the owner split into other monsters or explode when it dies. */
@component('Buff_EntityDead')
export class Buff_EntityDead extends BuffItem {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_Dead, this.onDead);
  }

  private onDead(): void {
    if (!this.isWeight) return;
    const areaDam = this.getAttributeValue(GameatrDefine.areaDam);
    if (this.getAttributeValue(GameatrDefine.monsterSplit) > 0) this.spawnSplitMonsters();
    if (areaDam) hitTargetsAroundOwner(this, this.getAttributeValue(GameatrDefine.buffDam) + areaDam);
    this.showBuffEffect();
  }

  private spawnSplitMonsters(): void {
    const { owner, game, cutVo } = this;
    const [count, id] = cutVo.value[0];
    const { dropExpRatio, ...deadMonster } = (owner as Monster).lvCfg;
    const row = {
      ...deadMonster,
      bronTime: 0.2,
      bronSpeed: 1,
      exp: 0,
      monId: [id],
      Count: count,
      monsterID: id,
    };
    const halfWidth = (0.4 * Manager.vo.designSize.width) / game!.gameCamera.cutZoomRatio;
    for (let i = 0; i < count; i++) {
      const { x, y } = GameUtil.AngleAndLenToPos(Game.random(0, 360), SPLIT_MONSTER_SPAWN_DISTANCE).add(
        owner.position,
      );
      const position: Point = { x: Math.min(Math.max(x, -halfWidth), halfWidth), y };
      void game!.bronMonsterMgr?.createMonster(row, position);
    }
  }
}

/** More damage than any entity has hit points. */
const LETHAL_DAMAGE = 999999999;

/** Kills the owner immediately. */
@component('Buff_SetSlash')
export class Buff_SetSlash extends BuffItem {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override onLoad(): void {
    const { owner, game, cutVo } = this;
    const { x, y } = owner.position;
    applyHitOrHeal(
      { baseVal: LETHAL_DAMAGE, owner: getValidCaster(this), type: Hurt.Type.Slash },
      { x, y },
      (hurt) => owner.behit(hurt),
    );
    if (cutVo.res) void game!.showEffectByPath(cutVo.res[0], { nodeAttr: { x, y }, delayRemove: 1 });
    // The hit may already have removed the owner's buffs.
    owner.buffMgr?.clearBuff(this);
  }
}
