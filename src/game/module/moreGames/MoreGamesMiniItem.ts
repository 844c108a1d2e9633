import { component, field, Label, Node, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { formatStr } from '#game/language/formatStr';
import { AlertManager } from '#game/module/alert/AlertManager';
import { lockText, nameOf, showIcon } from './look';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/** A level of a small mode. */
@component('MoreGamesMiniItem')
export class MoreGamesMiniItem extends GridViewCell<Readonly<MiniGameLvRow>> {
  @field(Label) lockTips!: Label;
  @field(Label) level_id!: Label;
  @field(Label) title!: Label;
  @field(Sprite) icon!: Sprite;
  /** Over a locked level. */
  @field(Node) lock!: Node;

  private row!: Readonly<MiniGameLvRow>;

  override onRefresh(row: Readonly<MiniGameLvRow>): void {
    if (!MoreGames.isMiniGame(row)) return;
    this.row = row;
    const isOpen = MoreGames.isOpen(row);
    this.lockTips.string = lockText(row);
    this.lock.setActive(!isOpen);
    // The cover says something in its place.
    this.title.node.setActive(isOpen);
    this.level_id.string = formatStr('第%d关', (row.id % 100) + 1);
    this.title.string = nameOf(row);
    showIcon(row, this.icon, this);
  }

  /** Click handler. */
  openGame(): void {
    if (MoreGames.isOpen(this.row)) void startLevel(this.row);
    else void AlertManager.showNormalTips(lockText(this.row));
  }
}
