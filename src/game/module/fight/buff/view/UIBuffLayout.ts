import { Component, component, field, Layout, Node, Sprite, touchInput, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { BuffItem } from '../BuffItem';
import { getVisibleBuffs } from './getVisibleBuffs';

/** Icon scale by number of icons. Each scale applies to up to `maxIcons` icons. */
const ICON_SCALES_BY_MAX_COUNT: [maxIcons: number, scale: number][] = [
  [6, 0.75],
  [7, 0.6],
  [8, 0.55],
  [Number.POSITIVE_INFINITY, 0.45],
];

/** A strip with icons of the hero's buffs. A tap on it opens their descriptions. */
@component('UIBuffLayout')
export class UIBuffLayout extends Component {
  /** Contains the icons. The first child is the template, with a scale of 0. */
  @field(Node) content!: Node;
  @field(Number) itemScale = 1;
  /** IDs of the hero's buffs, including those without an icon. */
  buffIDList: number[] = [];

  override onEnable(): void {
    Notifier.addListener(ListenID.Fight_OnBuffChange, this.onBuffChange, this);
  }

  override onDisable(): void {
    Notifier.removeListener(ListenID.Fight_OnBuffChange, this.onBuffChange, this);
  }

  onBuffChange(buffs: readonly BuffItem[]): void {
    const visibleBuffs = getVisibleBuffs(buffs);
    const scale =
      this.itemScale * ICON_SCALES_BY_MAX_COUNT.find(([maxIcons]) => visibleBuffs.length <= maxIcons)![1];
    this.content.setActive(visibleBuffs.length > 0);
    this.resizeIconStrip(visibleBuffs.length, scale);
    visibleBuffs.forEach(({ cutVo }, i) => {
      const node = this.content.findOrAddChild(i, { scale: 0 });
      node.setActive(true);
      tween(node).stopLast().to(0.1, { scale }).start();
      Manager.loader.loadSpriteToSprit(cutVo.icon!, node.getComponent(Sprite)!, this.node);
    });
    for (const unusedIcon of this.content.children.slice(visibleBuffs.length)) unusedIcon.setActive(false);
    this.buffIDList = buffs.map(({ ID }) => ID);
  }

  /**
   * Makes `content` as wide as its columns of icons. There are as many columns as fit into the strip. The layout uses
   * the final icon size, so that icons don't move while their size is animated.
   */
  private resizeIconStrip(count: number, scale: number): void {
    const [template] = this.content.children;
    const layout = this.content.getComponent(Layout)!;
    const { paddingLeft, paddingRight, spacingX, cellSize } = layout;
    cellSize.setVal(template.width * scale, template.height * scale);
    const edgeSpace = paddingLeft + paddingRight - spacingX;
    const step = cellSize.width + spacingX;
    const columns = Math.max(Math.floor((this.node.width - edgeSpace) / step), 1);
    this.content.width = edgeSpace + step * Math.min(count, columns);
  }

  /**
   * Click handler for the strip. It ignores taps while the fight is paused or another view covers the strip, because a
   * card choice may have opened just before the tap.
   */
  onClickShowBuffView(): void {
    const { mgr, State } = Game;
    const hasBuffs = getVisibleBuffs(mgr?.mainRole?.buffMgr?.bufflist).length > 0;
    const isFighting = mgr?.gameState === State.START;
    if (hasBuffs && isFighting && touchInput.isTappable(this.content)) UIManager.Open('ui/buff/BuffView');
  }
}
