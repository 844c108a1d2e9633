/*
 * Turns the main hero's damage totals into sorted rows with a name, an icon, a number and a bar.
 * `resetList` does the whole refresh, when the panel is enabled and then about every 0.2 seconds
 * while the fight is in its START state. Rows belong to ranks, not to skills, so they are reused
 * when the order changes.
 */
import { Component, component, field, Label, Node, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';

/** A hero that counts the damage of each skill. */
interface DamageCounter {
  /** Damage by skill ID. */
  readonly damagePanel: Readonly<Record<number, number>>;
}

interface DamageRow {
  node: Node;
  /** ID of the displayed skill. */
  id: number | null;
  icon: Sprite;
  name: Label;
  num: Label;
  fillSprite: Sprite;
}

const REFRESH_INTERVAL_SECONDS = 0.2;

/** Lists how much damage each of the hero's skills has dealt, highest damage first. */
@component('DamagePanel')
export class DamagePanel extends Component {
  @field(Node) content!: Node;
  private readonly rows: DamageRow[] = [];
  private _dt = 0;

  override onLoad(): void {
    this.content.hideAllChildren();
  }

  override onEnable(): void {
    this.resetList();
  }

  override update(dt: number): void {
    this._dt += dt;
    if (this._dt >= REFRESH_INTERVAL_SECONDS && Game.mgr?.gameState === Game.State.START) this.resetList();
  }

  resetList(): void {
    this._dt = 0;
    const hero = Game.mgr?.mainRole as Partial<DamageCounter> | null | undefined;
    // Object keys are strings, so the IDs are converted back to numbers for the comparison with
    // `row.id`. Without a hero the list is empty.
    const list = Object.entries(hero?.damagePanel ?? {}).map(([id, num]) => ({ id: Number(id), num }));
    list.sort((a, b) => b.num - a.num);
    const total = list.reduce((sum, { num }) => sum + num, 0);
    list.forEach(({ id, num }, index) => {
      const row = this.getOrCreateRow(index);
      // The name and icon are only loaded again when another skill takes this rank.
      if (row.id !== id) showSkillInRow(row, id);
      // The bar shows the share of the total: damages of 300 and 100 give 0.75 and 0.25. The check
      // avoids 0 / 0.
      row.fillSprite.fillRange = total > 0 ? num / total : 0;
      row.num.string = num;
      row.node.setActive(true);
    });
  }

  private getOrCreateRow(index: number): DamageRow {
    this.rows[index] ??= createDamageRow(this.content.findOrAddChild(index));
    return this.rows[index];
  }
}

const createDamageRow = (node: Node): DamageRow => ({
  node,
  id: null,
  icon: node.getComByPath(Sprite, 'icon')!,
  name: node.getComByPath(Label, 'name')!,
  num: node.getComByPath(Label, 'num')!,
  fillSprite: node.getComByPath(Sprite, 'fill/fillSprite')!,
});

function showSkillInRow(row: DamageRow, id: number): void {
  const skill = ModeCfg.Skill.get(id);
  row.id = id;
  row.name.string = skill?.name ?? '';
  // The old icon is removed first, so it isn't shown next to the new name during loading.
  row.icon.spriteFrame = null;
  void Manager.loader.loadSpriteToSprit(skill?.icon ?? '', row.icon, Game.mgr!.gameNode);
}
