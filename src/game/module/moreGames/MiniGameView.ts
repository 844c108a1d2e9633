import { component, field, Label, Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { UIManager } from '#game/manager/UIManager';
import { EventModel } from '#game/module/event/EventModel';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { getLevelName, getUnlockConditionText, showLevelIcon } from './levelDisplay';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/**
 * Number of level IDs that are reserved for a mini-game. The first of these levels represents the mini-game in the
 * list.
 */
const LEVEL_IDS_PER_MINI_GAME = 100;
/** First and last ID of the puzzle levels, which use the IDs of several mini-games. */
const PUZZLE_LEVEL_ID_RANGE = { first: 300, last: 599 };

/** Lists the mini-games that have no tab in the "More games" view. Each mini-game is represented by its first level. */
@component('MiniGameView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class MiniGameView extends Pop {
  /** Contains a list entry for each mini-game. */
  @field(Node) content!: Node;

  override setInfo(): void {
    const showsAll = Number(EventModel.instance.userVo.ztpage) === 1;
    const rows = Cfg.MiniGameLv.filter({ tabId: 1 }).filter(
      ({ id, tagShow }) => id % LEVEL_IDS_PER_MINI_GAME === 0 && (showsAll || tagShow === 1),
    );
    rows.forEach((row, i) => {
      this.showMiniGameEntry(this.content.findOrAddChild(i), row);
    });
    this.content.spliceNode(rows.length, Number.POSITIVE_INFINITY);
  }

  override onClickFrame(): void {
    this.close();
  }

  private showMiniGameEntry(entry: Node, row: Readonly<MiniGameLvRow>): void {
    entry.getComByChild(Label, 'name')!.string = getLevelName(row);
    showLevelIcon(row, entry.getComByChild(Sprite, 'icon')!, this);
    entry.getChildByName('mask')!.setActive(!MoreGames.isUnlocked(row));
    entry.getComByPath(Label, 'mask/lockMsg')!.string = getUnlockConditionText(row);
    entry.off('click');
    entry.on('click', () => this.openMiniGame(row), this);
  }

  private openMiniGame(row: Readonly<MiniGameLvRow>): void {
    if (!MoreGames.isUnlocked(row)) return;
    if (row.id !== PUZZLE_LEVEL_ID_RANGE.first || quorinSdk.isByteDance) {
      void startLevel(row);
      return;
    }
    const passList = Cfg.MiniGameLv.filter({ type: row.type })
      .map(({ id }) => id)
      .filter((id) => id >= PUZZLE_LEVEL_ID_RANGE.first && id <= PUZZLE_LEVEL_ID_RANGE.last);
    UIManager.Open('ui/setting/PassSelectView', MVC.openArgs().setParam({ passList, passType: 2 }));
    this.close();
  }
}
