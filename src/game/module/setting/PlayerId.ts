import { Component, component, Label, log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { settings } from '#game/sdk/QuorinSdk/config/settings';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

const LENGTH = 8;
/** Seconds in which a second tap counts with the first. */
const DOUBLE_TAP = 0.3;

/** Who the player is at the back office: one tap copies it, two ask whether he is a tester. */
@component('PlayerId')
export class PlayerId extends Component {
  private code = '';
  private taps = 0;

  /** Nobody could use it without the back office. */
  override onLoad(): void {
    const { openId } = Manager.vo;
    this.code = openId.slice(-LENGTH);
    this.getComponent(Label)!.string = `ID:${this.code}`;
    this.node.setActive(!!(openId && settings.openApiId && settings.openApiSecret));
  }

  /** Click handler. */
  onTap(): void {
    this.taps++;
    if (this.taps === 1) {
      this.scheduleOnce(this.copy, DOUBLE_TAP);
      return;
    }
    this.unschedule(this.copy);
    this.taps = 0;
    void this.askWhiteList();
  }

  private readonly copy = (): void => {
    this.taps = 0;
    Notifier.send(ListenID.Platform_SetClipboardData, this.code);
  };

  private async askWhiteList(): Promise<void> {
    try {
      const { code, data } = await quorinSdk.checkUid(this.code);
      // An error says nothing about the player.
      if (code === 0) welcome(data);
    } catch {
      log.info('[PlayerId] no answer about testers');
    }
  }
}

/** Testers see no videos, and have more tries at the challenges. */
function welcome(answer: unknown): void {
  const { userVo, switchVo } = Manager.vo;
  userVo.uuid_white = !!answer;
  if (!answer) return;
  void AlertManager.showNormalTips('已开启无广模式');
  for (const { id } of Cfg.activity.getArray()) {
    const day = Manager.challenges?.dayOf(id);
    if (day) day.cgNum = switchVo.activityWhiteList;
  }
}
