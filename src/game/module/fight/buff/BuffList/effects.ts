import { Color, component, type Point, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { BuffItem } from '../BuffItem';

/** The colours that bodies take on, by buff. */
const TINTS: Record<number, Color> = { 1001: Color.hex('#3EDCFF') };

/** Is seen by an effect of its own around the body. */
@component('Buff_Effect')
export class Buff_Effect extends BuffItem {
  override onLoad(): void {
    const { ID, owner } = this;
    this.showEffect(`entity/fight/effect/Buff_${ID}`, (game) =>
      game.showEffectByType(`entity/fight/effect/Buff_${ID}`, Vec2.ZERO, true, -1, {
        parent: owner.topEffectBox,
      }),
    );
    this.tint(TINTS[ID]);
  }

  override unload(): void {
    if (TINTS[this.ID]) this.tint(Color.WHITE);
    super.unload();
  }

  private tint(color: Color | undefined): void {
    const { roleNode } = this.owner;
    if (color && roleNode) roleNode.color = color;
  }
}

/** Pays into the fight's item bag, once a layer. */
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

/** Pushes its owner away from whoever applied it, along the lanes. */
@component('Buff_HitBack')
export class Buff_HitBack extends BuffItem {
  /** Per second. */
  _hitBackDis = 0;
  _hitBackDirection: Point | null = null;

  override onLoad(): void {
    const { caster, owner } = this;
    this._hitBackDis = this.amount(GameatrDefine.repeled);
    if (caster) this._hitBackDirection = { x: 0, y: owner.position.sub(caster.position).normalize().y };
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    const { owner, _hitBackDirection: way, _hitBackDis: speed } = this;
    if (way) owner.setPosition({ x: owner.node.x, y: owner.node.y + way.y * speed * dt });
  }

  override unload(): void {
    this._hitBackDirection = null;
    super.unload();
  }
}
