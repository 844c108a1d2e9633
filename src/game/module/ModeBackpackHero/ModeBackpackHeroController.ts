import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

/** Keeps what the player builds up, from the login on. */
export class ModeBackpackHeroController extends MVC.MController<ModeBackpackHeroModel> {
  constructor() {
    super();
    this.setup(ModeBackpackHeroModel.instance);
    Manager.progress = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ModeBackpackHeroController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.loginFinish, this);
  }

  private loginFinish(): void {
    const { mode } = this;
    mode.fragmentsPack = new KnapsackVo.Mgr(true, 'bph_fragmentspack');
    mode.fightinfopack = new KnapsackVo.Mgr(true, 'bph_fightinfopack');
    mode.shopGoodspck = new KnapsackVo.Mgr(true, 'bph_shopGoodspck');
    mode.dailyAdpack = new KnapsackVo.Mgr(true, 'bph_dailyAdpackpack');
    mode.loginFinish();
    mode.ischeckdone = true;
  }
}
