import { Color, Label, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { RoundStatus } from '../../game/kinds';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';
import { sellRow } from './homeBuffs';
import { REFRESH_PRICE } from './Offers';

const TOO_DEAR = new Color(255, 90, 80);

/** The buttons around the pack: which are there, what they say, and what they do. */
export class Buttons {
  /** The wave is about to begin: the pack stays as it is. */
  isStarting = false;

  constructor(private readonly view: M20_Fight_PackView) {}

  press(action: string): void {
    this.actions[action]?.();
  }

  private readonly actions: Record<string, (() => void) | undefined> = {
    Reset: () => this.view.offers.refresh(),
    VideoReset: () => this.view.offers.refreshByVideo(),
    getADGrid: () => void this.view.offers.addPiece(),
    SetBlockEnd: () => this.view.building.join(),
    StartGame: () => this.startWave(),
    SettingView: () => UIManager.OpenInQueue('ui/setting/SettingView', MVC.openArgs()),
    UnlockStore: () => this.view.store.offer(),
    showadgame: () => UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_AdSsGame', MVC.openArgs()),
  };

  /** The pack opens. */
  open(): void {
    this.isStarting = false;
    this.view.btnLayout.setAttribute({ active: true, scaleY: 1 });
    this.redraw();
  }

  redraw(): void {
    const { game, btnLayout, packState, AllButton, adgame, GridNode, lesson, offers } = this.view;
    const { freeTime, adRefreshEquip, adGrid = 0 } = game.rVo;
    const isBuilding = packState === 2;
    for (const button of btnLayout.children) button.setActive((button.name === 'BlockEnd') === isBuilding);
    const [video, , refresh] = AllButton;
    const price = refresh.getComByChild(Label, 'num')!;
    price.string = freeTime > 0 ? '免费' : String(REFRESH_PRICE);
    price.node.color = offers.canRefresh ? Color.WHITE : TOO_DEAR;
    if (adRefreshEquip <= 0) video.setActive(false);
    const [, , , orThree] = Manager.vo.switchVo.adRefreshEquip;
    video.getComByChild(Label, 'title')!.string =
      adRefreshEquip < 100 ? formatStr('%s(%d)', '刷新', adRefreshEquip) : '刷新';
    video.getComByChild(Label, 'Label')!.string = formatStr(
      '必出2%s装备%s',
      orThree > 0 ? '或3级' : '',
      offers.promisesPiece ? '和格子' : '',
    );
    adgame.setActive(!!game.mode.adGameSS && quorinSdk.isByteDance);
    GridNode.setActive(Manager.vo.userVo.gameCount >= 2 && adGrid > 0 && offers.canAddPiece);
    GridNode.getComByChild(Label, 'num')!.string = `x${adGrid}`;
    lesson.hideButtons();
  }

  /** Once for each wave, however often it is tapped. */
  private startWave(): void {
    const { view } = this;
    if (this.isStarting) return;
    if (!view.isArmed) {
      void AlertManager.showNormalTips('需要装备武器才可以开战');
      return;
    }
    if (view.lesson.isPacking) {
      void AlertManager.showNormalTips('先完成引导');
      return;
    }
    this.isStarting = true;
    const { btnLayout } = view;
    tween(btnLayout)
      .stopLast()
      .to(0.1, { scaleY: 0 })
      .call(() => btnLayout.setActive(false))
      .start();
    view.later(sellRow(view), () => {
      // Another finger may still hold something.
      view.hand.drop();
      for (const item of view.equipment) item.clearSpecialBuff();
      for (const item of view.equipment) item.onFight_RoundState(RoundStatus.BATTLE);
      view.hide();
      view.lesson.onStarted();
      view.game.bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
    });
  }
}
