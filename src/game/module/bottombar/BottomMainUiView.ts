import { component, field, Node } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { BottomBarModel } from './BottomBarModel';

const SIDEBAR_VIEW_NAME = 'PlatformTTSidebarRewardView';

const ACTIONS_BY_BUTTON_NAME: Record<string, (() => void) | undefined> = {
  TTTTTTTTTTs: () => Notifier.send(ListenID.Test_OpenView),
  Setting: () => Notifier.send(ListenID.Setting_OpenView),
  [SIDEBAR_VIEW_NAME]: () => UIManager.Open(`ui/platform/${SIDEBAR_VIEW_NAME}`),
  Mode_1: () => BottomBarModel.instance.startGame(1),
  Mode_2: () => BottomBarModel.instance.startGame(2),
  Mode_3: () => BottomBarModel.instance.startGame(3),
  getmoremoney: () => UIManager.Open('ui/ModeCatGame/M3_FighMoneyView'),
};

/** Former page of the lobby. No prefab uses it any more. */
@component('BottomMainUiView')
@MVC.uilayer(MVC.eUILayer.Main)
@MVC.uiqueue(MVC.eUIQueue.Panel)
export class BottomMainUiView extends MVC.BaseView {
  @field(Node) topUI!: Node;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Main_ResetView, this.resetView, this);
  }

  override onShow(): void {
    this.resetView();
  }

  override setInfo(): void {
    Notifier.send(ListenID.Main_ResetView);
    BottomBarModel.instance.startGame(3);
  }

  override onBtn(_event: unknown, data: string): void {
    ACTIONS_BY_BUTTON_NAME[data]?.();
  }

  private resetView(): void {
    const { knapsackVo } = Manager.vo;
    const button = this.topUI.getChildByPath(`leftBox/${SIDEBAR_VIEW_NAME}`);
    const canGo = !!Notifier.call(CallID.Platform_CanNavigateTo);
    button?.setActive(!knapsackVo.has('TTSidebarReward') && canGo);
    button?.children[0]?.setActive(knapsackVo.has('TTScenc_021036') > 0);
  }
}
