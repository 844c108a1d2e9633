import { Component, component, field, Label, Node, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';

/** A hero who counts what each of his skills has dealt. */
export interface DamageCounter {
  /** By skill id. */
  readonly damagePanel: Readonly<Record<number, number>>;
}

interface Row {
  node: Node;
  /** The skill that it shows. */
  id: number | null;
  icon: Sprite;
  name: Label;
  num: Label;
  fill: Sprite;
}

const REFRESH_SECONDS = 0.2;

/** What each of the hero's skills has contributed to the damage, the best one first. */
@component('DamagePanel')
export class DamagePanel extends Component {
  @field(Node) content!: Node;
  private readonly rows: Row[] = [];
  private _dt = 0;

  override onLoad(): void {
    this.content.hideAllChildren();
  }

  override onEnable(): void {
    this.resetList();
  }

  override update(dt: number): void {
    this._dt += dt;
    if (this._dt >= REFRESH_SECONDS && Game.mgr?.gameState === Game.State.START) this.resetList();
  }

  resetList(): void {
    this._dt = 0;
    const hero = Game.mgr?.mainRole as Partial<DamageCounter> | null | undefined;
    const list = Object.entries(hero?.damagePanel ?? {}).map(([id, num]) => ({ id: Number(id), num }));
    list.sort((a, b) => b.num - a.num);
    const total = list.reduce((sum, { num }) => sum + num, 0);
    list.forEach(({ id, num }, index) => {
      const row = this.rowAt(index);
      if (row.id !== id) showSkill(row, id);
      row.fill.fillRange = total > 0 ? num / total : 0;
      row.num.string = num;
      row.node.setActive(true);
    });
  }

  private rowAt(index: number): Row {
    this.rows[index] ??= rowOf(this.content.findOrAddChild(index));
    return this.rows[index];
  }
}

const rowOf = (node: Node): Row => ({
  node,
  id: null,
  icon: node.getComByPath(Sprite, 'icon')!,
  name: node.getComByPath(Label, 'name')!,
  num: node.getComByPath(Label, 'num')!,
  fill: node.getComByPath(Sprite, 'fill/fillSprite')!,
});

function showSkill(row: Row, id: number): void {
  const skill = ModeCfg.Skill.get(id);
  row.id = id;
  row.name.string = skill?.name ?? '';
  row.icon.spriteFrame = null;
  void Manager.loader.loadSpriteToSprit(skill?.icon ?? '', row.icon, Game.mgr!.gameNode);
}
