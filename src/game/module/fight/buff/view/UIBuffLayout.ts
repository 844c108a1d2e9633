import { Component, component, field, Layout, Node, Sprite, touches, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { BuffItem } from '../BuffItem';
import { shownBuffs } from './shownBuffs';

/** The more icons, the smaller. */
const SCALES: [most: number, scale: number][] = [
  [6, 0.75],
  [7, 0.6],
  [8, 0.55],
  [Number.POSITIVE_INFINITY, 0.45],
];

/** The hero's buffs as a strip of icons; a tap explains them. */
@component('UIBuffLayout')
export class UIBuffLayout extends Component {
  /** Holds the icons; its first child is the template, at scale 0. */
  @field(Node) content!: Node;
  @field(Number) itemScale = 1;
  /** All buffs of the last notice. */
  buffIDList: number[] = [];

  override onEnable(): void {
    Notifier.addListener(ListenID.Fight_OnBuffChange, this.onBuffChange, this);
  }

  override onDisable(): void {
    Notifier.removeListener(ListenID.Fight_OnBuffChange, this.onBuffChange, this);
  }

  onBuffChange(buffs: readonly BuffItem[]): void {
    const shown = shownBuffs(buffs);
    const scale = this.itemScale * SCALES.find(([most]) => shown.length <= most)![1];
    this.content.setActive(shown.length > 0);
    this.makeRoom(shown.length, scale);
    shown.forEach(({ cutVo }, i) => {
      const node = this.content.findOrAddChild(i, { scale: 0 });
      node.setActive(true);
      tween(node).stopLast().to(0.1, { scale }).start();
      Manager.loader.loadSpriteToSprit(cutVo.icon!, node.getComponent(Sprite)!, this.node);
    });
    for (const ended of this.content.children.slice(shown.length)) ended.setActive(false);
    this.buffIDList = buffs.map(({ ID }) => ID);
  }

  /**
   * As wide as its columns, of which there are as many as find room. Each icon has its place from the start, while it
   * still grows or shrinks.
   */
  private makeRoom(count: number, scale: number): void {
    const [template] = this.content.children;
    const layout = this.content.getComponent(Layout)!;
    const { paddingLeft, paddingRight, spacingX, cellSize } = layout;
    cellSize.setVal(template.width * scale, template.height * scale);
    const edges = paddingLeft + paddingRight - spacingX;
    const step = cellSize.width + spacingX;
    const columns = Math.max(Math.floor((this.node.width - edges) / step), 1);
    this.content.width = edges + step * Math.min(count, columns);
  }

  /**
   * Click handler of the strip. A finger may still rest on it when a choice has come over it, or when the fight stands
   * still since one is coming.
   */
  onClickShowBuffView(): void {
    const { mgr, State } = Game;
    const isThere = shownBuffs(mgr?.mainRole?.buffMgr?.bufflist).length > 0;
    const isFighting = mgr?.gameState === State.START;
    if (isThere && isFighting && touches.reaches(this.content)) UIManager.Open('ui/buff/BuffView');
  }
}
