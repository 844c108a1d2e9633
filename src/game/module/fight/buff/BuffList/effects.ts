import { Color, component, type Point, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { BuffItem } from '../BuffItem';

/** Colours that tint the owner's body, keyed by buff ID. */
const BODY_TINT_BY_BUFF_ID: Record<number, Color> = { 1001: Color.fromHex('#3EDCFF') };

/** Shows an effect around the owner's body. The effect's prefab is named after the buff's ID. */
@component('Buff_Effect')
export class Buff_Effect extends BuffItem {
  override onLoad(): void {
    const { ID, owner } = this;
    const path = `entity/fight/effect/Buff_${ID}`;
    this.showEffectOnce(path, (game) =>
      game.showEffectByType(path, Vec2.ZERO, true, -1, { parent: owner.topEffectBox }),
    );
    this.tintBody(BODY_TINT_BY_BUFF_ID[ID]);
  }

  override unload(): void {
    if (BODY_TINT_BY_BUFF_ID[this.ID]) this.tintBody(Color.WHITE);
    super.unload();
  }

  private tintBody(color: Color | undefined): void {
    const { roleNode } = this.owner;
    if (color && roleNode) roleNode.color = color;
  }
}

/** Gives the player goods (such as coins) for this fight, once for each stack. */
@component('Buff_CurrencyReward')
export class Buff_CurrencyReward extends BuffItem {
  override onLoad(): void {
    this.excute();
  }

  override addLayer(): void {
    const isFull = this.isMaxLayer;
    super.addLayer();
    if (!isFull) this.excute();
  }

  override excute(): void {
    const [currencyID] = this.otherValue;
    const [[amount]] = this.cutVo.value;
    const name = Cfg.CurrencyConfig.get(currencyID)?.name;
    this.game?.knapsackMgr?.addGoods(currencyID, amount);
    void AlertManager.showNormalTips(formatStr('获得%s %d', name, amount), { currencyID });
  }
}

/** Pushes the owner up or down its lane, away from the entity that applied the buff. */
@component('Buff_HitBack')
export class Buff_HitBack extends BuffItem {
  /** Push speed in world units per second. */
  _hitBackDis = 0;
  _hitBackDirection: Point | null = null;

  override onLoad(): void {
    const { caster, owner } = this;
    this._hitBackDis = this.getAttributeValue(GameatrDefine.repeled);
    if (caster) this._hitBackDirection = { x: 0, y: owner.position.sub(caster.position).normalize().y };
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    const { owner, _hitBackDirection: direction, _hitBackDis: speed } = this;
    if (direction) owner.setPosition({ x: owner.node.x, y: owner.node.y + direction.y * speed * dt });
  }

  override unload(): void {
    this._hitBackDirection = null;
    super.unload();
  }
}
