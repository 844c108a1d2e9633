import { Color, isValid, Label, LabelOutline, type Node, Sprite, tween } from '#engine';
import { loadImageIntoSprite } from '#game/module/lobby/loadImageIntoSprite';
import { ReactionType } from '../../game/definitions';
import type { ItemStats, M20Prop, Reaction } from '../../game/items/M20Prop';
import type { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

const STAT_NAMES: readonly (keyof ItemStats)[] = ['Atk', 'Hp', 'Def'];
const ICON_FOLDER = 'img/ModeBackpackHero/';
const STAT_GAIN_STYLE = {
  color: new Color(96, 224, 72),
  outline: Color.fromHex('#0F570A'),
  icon: `${ICON_FOLDER}icon_shengji`,
};
const STAT_LOSS_STYLE = {
  color: new Color(255, 90, 80),
  outline: Color.fromHex('#570A0A'),
  icon: `${ICON_FOLDER}icon_xiajiang`,
};
/** Maximum scale of pulsing nodes, such as items that can be merged with the item that the player is holding. */
const PULSE_SCALE_FACTOR = 1.1;

/**
 * Shows how much damage, healing and armour the backpack provides per second. While the player is holding an item, also
 * shows how these numbers would change if the item were dropped.
 */
export class StatsPreview {
  /** Original scales of the nodes that are animated while the player is holding an item. */
  private readonly originalScaleByNode = new Map<Node, number>();

  constructor(private readonly view: M20_Fight_PackView) {}

  private row(stat: keyof ItemStats): Node {
    return this.view.stats.getChildByName(stat)!;
  }

  /** Shows the backpack's total stats. */
  resetFigure(): void {
    const { arr } = this.view.propList;
    for (const stat of STAT_NAMES) {
      const sum = arr.reduce((total, { figureData }) => total + figureData[stat], 0);
      const row = this.row(stat);
      row.getComByChild(Label, 'num')!.string = `${Math.round(sum)}/s`;
      row.getChildByName('add')!.setActive(false);
      tween(row).stopLast().to(0.1, { scale: 1 }).start();
    }
  }

  /** Shows what would happen if the item were dropped on these cells. */
  show(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    isPlaceable: boolean,
    reaction: Reaction | undefined,
  ): void {
    this.stopAnimations();
    this.checkFigure(item, cells, isPlaceable, reaction);
    this.onCheckPoitSwitch(item, cells);
    this.previewReaction(reaction);
  }

  /**
   * Highlights the items that would get buffs from `item` if it were placed on the given cells, and the items that it
   * can be merged with. In the "end" phase, the item has already been placed, so only the items that get buffs are
   * highlighted.
   */
  onCheckPoitSwitch(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    phase: 'move' | 'end' = 'move',
  ): void {
    const strengthened = [...item.checkBuffEffect(cells)];
    if (phase === 'end') {
      for (const { node } of strengthened)
        this.view.playEffect('bones/ui/fx_up', { position: node.position });
      return;
    }
    this.showArrowsAbove(strengthened);
    for (const other of this.view.allList) {
      const isMergeable = other !== item && other.nextLv && other.mergeCfg === item.mergeCfg;
      if (isMergeable) this.pulse(other.visibleNode, other.artScale);
    }
  }

  /** Called when the player is no longer holding an item. */
  hide(): void {
    this.stopAnimations();
    this.showArrowsAbove([]);
    this.previewReaction(undefined);
    this.resetFigure();
  }

  /** Shows how much the backpack's stats would change. */
  checkFigure(
    item: M20Prop,
    cells: readonly M20_PackBlockItem[],
    isPlaceable: boolean,
    reaction: Reaction | undefined,
  ): void {
    if (reaction) {
      this.showStatChanges(...this.getReactionOutcome(item, reaction));
      return;
    }
    const replaced = isPlaceable ? this.view.getItemsOnCells(cells) : [];
    for (const { visibleNode, artScale } of replaced) this.startWobbling(visibleNode, artScale);
    this.showStatChanges(isPlaceable ? [item.figureData] : [], replaced);
  }

  /**
   * Returns the stats that the backpack would gain, and the items that it would lose. Most gems are ignored, because
   * their results are uncertain. The only exception is the moon cake gem. If it succeeds, it turns its target into
   * another item.
   */
  private getReactionOutcome(
    item: M20Prop,
    { item: target, type }: Reaction,
  ): [gained: ItemStats[], lost: M20Prop[]] {
    if (!this.view.propList.has(target.ID)) return [[], []];
    if (type === ReactionType.Upgrade) return [[item.figureNextData], [target]];
    if (type === ReactionType.SWALLOW) return [[item.figureData], []];
    return [[], type === ReactionType.MOONCAKE ? [target] : []];
  }

  private showStatChanges(gained: readonly ItemStats[], lost: readonly M20Prop[]): void {
    for (const stat of STAT_NAMES) {
      const added = gained.reduce((sum, stats) => sum + stats[stat], 0);
      const change = Math.round(lost.reduce((sum, { figureData }) => sum - figureData[stat], added));
      const row = this.row(stat);
      const add = row.getChildByName('add')!.setActive(change !== 0);
      tween(row).stopLast().to(0.1, { scale: 1 }).start();
      if (change === 0) continue;
      const style = change > 0 ? STAT_GAIN_STYLE : STAT_LOSS_STYLE;
      add.color = style.color;
      add.getComponent(Label)!.string = `${change > 0 ? '+' : ''}${change}/s`;
      add.getComponent(LabelOutline)!.color = style.outline;
      loadImageIntoSprite(add.getComByChild(Sprite, 'icon')!, style.icon);
      this.pulse(row, 1, 0.5);
    }
  }

  // ── Animating nodes

  private pulse(node: Node, scale: number, seconds = 0.2): void {
    this.originalScaleByNode.set(node, scale);
    const tweenOptions = { easing: 'sineInOut' } as const;
    tween(node)
      .stopLast()
      .to(seconds, { scale: PULSE_SCALE_FACTOR * scale }, tweenOptions)
      .to(seconds, { scale }, tweenOptions)
      .union()
      .repeatForever()
      .start();
  }

  private startWobbling(node: Node, scale: number): void {
    this.originalScaleByNode.set(node, scale);
    tween(node).stopLast().to(0.2, { angle: 5 }).to(0.2, { angle: -5 }).union().repeatForever().start();
  }

  /** Ends all animations and restores the nodes. */
  stopAnimations(): void {
    for (const [node, scale] of this.originalScaleByNode) {
      if (isValid(node)) tween(node).stopLast().to(0.1, { angle: 0, scale }).start();
    }
    this.originalScaleByNode.clear();
  }

  /** Shows arrows above the items that would be strengthened. */
  private showArrowsAbove(items: readonly M20Prop[]): void {
    const { topEffectNode } = this.view;
    const markers = topEffectNode.filterChild({ name: 'marker' });
    for (const marker of markers) marker.setActive(false);
    items.forEach(({ node: { x, y } }, i) => {
      const marker = markers[i] ?? topEffectNode.addChild(markers[0].copy());
      marker.setAttribute({ active: true, x, y });
      const tweenOptions = { easing: 'sineInOut' } as const;
      tween(marker)
        .stopLast()
        .to(0.4, { y: y + 20 }, tweenOptions)
        .to(0.4, { y }, tweenOptions)
        .union()
        .repeatForever()
        .start();
    });
  }

  /** Shows the result of the reaction above the target, before the item is dropped. */
  private previewReaction(reaction: Reaction | undefined): void {
    const { forecast } = this.view;
    forecast.setActive(!!reaction);
    if (!reaction) return;
    const { item, type } = reaction;
    const level = item.nextLv?.lv;
    const isUpgrade = type === ReactionType.Upgrade || type === ReactionType.DestinyGem;
    const icon = isUpgrade && level ? `${ICON_FOLDER}mergeLv${level}` : STAT_GAIN_STYLE.icon;
    loadImageIntoSprite(forecast.getComByChild(Sprite, 'sign')!, icon);
    const { x, y } = item.node;
    forecast.setPosition(x, y + item.blockSize.height / 2);
    tween(forecast).stopLast().set({ scale: 0 }).to(0.15, { scale: 1 }, { easing: 'backOut' }).start();
    this.pulse(item.visibleNode, item.artScale);
  }
}
