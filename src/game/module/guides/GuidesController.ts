import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GuideStep } from '#game/vo/GuideStep';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { GuidesModel } from './GuidesModel';

/**
 * Starts the beginner guide when the player launches the game for the first time. In later launches the guide is over,
 * even if the player hasn't finished it.
 */
export class GuidesController extends MVC.MController<GuidesModel> {
  constructor() {
    super();
    this.setup(GuidesModel.instance);
    Manager.guide = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'GuidesController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeListener(on, ListenID.M20_GuideHandle, this.run, this);
  }

  private loginFinish(): void {
    this.mode.progress = new KnapsackVo.Mgr(true, 'UserGuides');
    const { userVo, switchVo } = Manager.vo;
    if (userVo.loginCount > 0) {
      userVo.guideIndex = GuideStep.End;
      Manager.vo.saveUserData();
    } else if (switchVo.m20guideToggle[0] === 1) {
      this.run(true);
    }
  }

  /** Starts or ends the beginner guide. */
  private run(on: boolean): void {
    this.mode.isinitGuide = on;
    this.mode.updateGuideOverlay();
  }
}
