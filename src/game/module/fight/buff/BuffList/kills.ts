import { component, type Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { BuffItem } from '../BuffItem';
import { casterOf, deal, strikeAround } from '../hits';

/** Hears of its owner's kills. */
@component('Buff_OnKill')
export class Buff_OnKill extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_Kill, this.onKill);
  }

  onKill(..._kill: unknown[]): void {}
}

/** Grows with every kill. */
@component('Buff_OnKillLayout')
export class Buff_OnKillLayout extends Buff_OnKill {
  override onLoad(): void {
    this.setLayer(0);
  }

  override onKill(): void {
    this.addLayer();
  }
}

/** How far from the fallen one those into whom he splits stand. */
const SPLIT_DISTANCE = 50;

/** At its owner's death he splits into others, or bursts. */
@component('Buff_EntityDead')
export class Buff_EntityDead extends BuffItem {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_Dead, this.onDead);
  }

  private onDead(): void {
    if (!this.isWeight) return;
    const areaDam = this.amount(GameatrDefine.areaDam);
    if (this.amount(GameatrDefine.monsterSplit) > 0) this.split();
    if (areaDam) strikeAround(this, this.amount(GameatrDefine.buffDam) + areaDam);
    this.showBuffEffect();
  }

  private split(): void {
    const { owner, game, cutVo } = this;
    const [count, id] = cutVo.value[0];
    const { dropExpRatio, ...fallen } = (owner as Monster).lvCfg;
    const row = { ...fallen, bronTime: 0.2, bronSpeed: 1, exp: 0, monId: [id], Count: count, monsterID: id };
    const halfWidth = (0.4 * Manager.vo.designSize.width) / game!.gameCamera.cutZoomRatio;
    for (let i = 0; i < count; i++) {
      const { x, y } = GameUtil.AngleAndLenToPos(Game.random(0, 360), SPLIT_DISTANCE).add(owner.position);
      const place: Point = { x: Math.min(Math.max(x, -halfWidth), halfWidth), y };
      void game!.bronMonsterMgr?.createMonster(row, place);
    }
  }
}

/** No hit points survive it. */
const EXECUTION = 999999999;

/** Its owner is executed at once. */
@component('Buff_SetSlash')
export class Buff_SetSlash extends BuffItem {
  protected override get showsEffectAtStart(): boolean {
    return false;
  }

  override onLoad(): void {
    const { owner, game, cutVo } = this;
    const { x, y } = owner.position;
    deal({ baseVal: EXECUTION, owner: casterOf(this), type: Hurt.Type.Slash }, { x, y }, (hurt) =>
      owner.behit(hurt),
    );
    if (cutVo.res) void game!.showEffectByPath(cutVo.res[0], { nodeAttr: { x, y }, delayRemove: 1 });
    // The blow may have ended the owner's buffs.
    owner.buffMgr?.clearBuff(this);
  }
}
