import { component, field, Label, Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { UIManager } from '#game/manager/UIManager';
import { EventModel } from '#game/module/event/EventModel';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { lockText, nameOf, showIcon } from './look';
import { MoreGames } from './MoreGames';
import { startLevel } from './startLevel';

/** Ids of one game begin with the same hundreds; its first row stands for all of them. */
const GROUP = 100;
/** The puzzles fill several groups. */
const PUZZLES = { first: 300, last: 599 };

/** The further games, each by its first level. */
@component('MiniGameView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class MiniGameView extends Pop {
  /** Holds an entry for each game. */
  @field(Node) content!: Node;

  override setInfo(): void {
    const showsAll = Number(EventModel.instance.userVo.ztpage) === 1;
    const rows = Cfg.MiniGameLv.filter({ tabId: 1 }).filter(
      ({ id, tagShow }) => id % GROUP === 0 && (showsAll || tagShow === 1),
    );
    rows.forEach((row, i) => {
      this.showEntry(this.content.findOrAddChild(i), row);
    });
    this.content.spliceNode(rows.length, Number.POSITIVE_INFINITY);
  }

  override onClickFrame(): void {
    this.close();
  }

  private showEntry(entry: Node, row: Readonly<MiniGameLvRow>): void {
    entry.getComByChild(Label, 'name')!.string = nameOf(row);
    showIcon(row, entry.getComByChild(Sprite, 'icon')!, this);
    entry.getChildByName('mask')!.setActive(!MoreGames.isOpen(row));
    entry.getComByPath(Label, 'mask/lockMsg')!.string = lockText(row);
    entry.off('click');
    entry.on('click', () => this.enter(row), this);
  }

  private enter(row: Readonly<MiniGameLvRow>): void {
    if (!MoreGames.isOpen(row)) return;
    if (row.id !== PUZZLES.first || quorinSdk.isByteDance) {
      void startLevel(row);
      return;
    }
    const passList = Cfg.MiniGameLv.filter({ type: row.type })
      .map(({ id }) => id)
      .filter((id) => id >= PUZZLES.first && id <= PUZZLES.last);
    UIManager.Open('ui/setting/PassSelectView', MVC.openArgs().setParam({ passList, passType: 2 }));
    this.close();
  }
}
