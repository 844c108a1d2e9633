import { component, field, Label, Node, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { getLevelName, getUnlockConditionText, showLevelIcon } from './levelDisplay';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/** A list entry for a mini-game level. */
@component('MoreGamesMiniItem')
export class MoreGamesMiniItem extends GridViewCell<Readonly<MiniGameLvRow>> {
  @field(Label) lockTips!: Label;
  @field(Label) level_id!: Label;
  @field(Label) title!: Label;
  @field(Sprite) icon!: Sprite;
  /** Covers a locked level. */
  @field(Node) lock!: Node;

  private row!: Readonly<MiniGameLvRow>;

  override onRefresh(row: Readonly<MiniGameLvRow>): void {
    if (!MoreGames.isMiniGame(row)) return;
    this.row = row;
    const isOpen = MoreGames.isUnlocked(row);
    this.lockTips.string = getUnlockConditionText(row);
    this.lock.setActive(!isOpen);
    // The cover of a locked level has its own text in the same place.
    this.title.node.setActive(isOpen);
    this.level_id.string = formatStr('第%d关', (row.id % 100) + 1);
    this.title.string = getLevelName(row);
    showLevelIcon(row, this.icon, this);
  }

  /** Click handler. Starts the level, or explains how to unlock it. */
  openGame(): void {
    if (MoreGames.isUnlocked(this.row)) void startLevel(this.row);
    else void AlertManager.showNormalTips(getUnlockConditionText(this.row));
  }
}
