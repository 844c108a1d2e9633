import { Component, component, Label, log } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

const DISPLAYED_ID_LENGTH = 8;
/** Maximum number of seconds between the two taps of a double tap. */
const MAX_DOUBLE_TAP_SECONDS = 0.3;

/**
 * Displays the ID under which the backend server knows the player. A tap copies the ID, and a double tap checks whether
 * the player is a tester.
 */
@component('PlayerIdLabel')
export class PlayerIdLabel extends Component {
  private code = '';
  private tapCount = 0;

  /** Hides the ID if there is no backend server that could use it. */
  override onLoad(): void {
    const { openId } = Manager.vo;
    this.code = openId.slice(-DISPLAYED_ID_LENGTH);
    this.getComponent(Label)!.string = `ID:${this.code}`;
    this.node.setActive(!!(openId && buildSettings.openApiId && buildSettings.openApiSecret));
  }

  /** Click handler. The ID is only copied if no second tap follows, because a double tap does something else. */
  onTap(): void {
    this.tapCount++;
    if (this.tapCount === 1) {
      this.scheduleOnce(this.copy, MAX_DOUBLE_TAP_SECONDS);
      return;
    }
    this.unschedule(this.copy);
    this.tapCount = 0;
    void this.checkTesterStatus();
  }

  private readonly copy = (): void => {
    this.tapCount = 0;
    Notifier.send(ListenID.Platform_SetClipboardData, this.code);
  };

  private async checkTesterStatus(): Promise<void> {
    try {
      const { code, data } = await quorinSdk.checkUid(this.code);
      // If the request failed, it is unknown whether the player is a tester.
      if (code === 0) applyTesterStatus(data);
    } catch {
      log.info('[PlayerId] Failed to check whether the player is a tester');
    }
  }
}

/** Applies the response of the backend server. Testers see no ads and have more tries for the challenges. */
function applyTesterStatus(isTester: unknown): void {
  const { userVo, switchVo } = Manager.vo;
  userVo.uuid_white = !!isTester;
  if (!isTester) return;
  void AlertManager.showNormalTips('已开启无广模式');
  for (const { id } of Cfg.activity.getArray()) {
    const day = Manager.challenges?.getChallengeState(id);
    if (day) day.cgNum = switchVo.activityWhiteList;
  }
}
