import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { type Curtain, ModeController } from '#game/module/fight/ModeController';
import type { Level } from '#game/vo/Level';
import { firstSights, START_PICK, titleOf } from './entrance';
import type { ChapterParam } from './game/ChainsWorld';
import { ModeChainsModel } from './ModeChainsModel';

/** Opens the chapters' fights, and tells the game how far the player has come in them. */
export class ModeChainsController extends ModeController<ModeChainsModel> {
  constructor() {
    super(ModeChainsModel.instance);
    Manager.challenges = this.mode;
  }

  override get classname(): string {
    return 'ModeChainsController';
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
    Notifier.changeCall(on, CallID.Game_GetLeverVo, this.game_GetLeverVo, this);
  }

  protected override curtainFor({ param }: MVC.OpenArgs<ChapterParam | null>): Curtain | null {
    const level = Cfg.BagModeLv.get(param?.id ?? 0);
    return level ? { title: titleOf(level), sights: firstSights(level) } : null;
  }

  override closeGame(): void {
    if (UIManager.isAsked(START_PICK)) UIManager.Close(START_PICK);
    super.closeGame();
  }

  private loginFinish(): void {
    this.mode.loginFinish();
  }

  private game_GetLeverVo(): Level.Mgr | undefined {
    return this.mode.levelVo;
  }
}
