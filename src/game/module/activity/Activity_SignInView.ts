import { component, field, Label, Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';

const SIGN_IN_COUNT_KEY = 'SiginNum';
const CELL_IMAGE_PATH = 'img/Activity_SignInView/bg_qiandao';
/** Additional width and height of the cell with today's reward, in px. */
const CLAIMABLE_CELL_EXTRA_SIZE = 18;

/** Former view of the seven-day sign-in. No prefab uses it any more. */
@component('Activity_SignInView')
@MVC.uilayer(MVC.eUILayer.Popup)
export class Activity_SignInView extends Pop {
  /** Contains a cell for each day. */
  @field(Node) days!: Node;

  override setInfo(): void {
    const { currentSignInDay, hasSignedInToday } = this;
    Cfg.sign.getArray().forEach(({ id }, i) => {
      const cell = this.days.findOrAddChild(i);
      const isClaimable = id === currentSignInDay && !hasSignedInToday;
      cell.getComByChild(Label, 'title')!.string = formatStr('第%s天', id);
      cell
        .getChildByName('claimed')!
        .setActive(id < currentSignInDay || (id === currentSignInDay && hasSignedInToday));
      const { width, height } = this.days.children[0];
      if (isClaimable)
        cell.setContentSize(width + CLAIMABLE_CELL_EXTRA_SIZE, height + CLAIMABLE_CELL_EXTRA_SIZE);
      const image = isClaimable ? `${CELL_IMAGE_PATH}_02` : CELL_IMAGE_PATH;
      void Manager.loader.loadSpriteToSprit(image, cell.getComponent(Sprite)!, cell);
    });
  }

  /** Click handler of the claim buttons. `data` is "1" after a rewarded ad, which doubles the reward. */
  override onBtn(_event: unknown, data: string): void {
    const { currentSignInDay } = this;
    const [item, count] = Cfg.sign.get(currentSignInDay)?.signReward[0] ?? [];
    if (this.hasSignedInToday || !item) return;
    const amount = data === '1' ? 2 * count! : count!;
    Notifier.send(ListenID.CatGame_GetCoin_Onready, item, amount);
    const { name } = Cfg.CurrencyConfig.get(item)!;
    void AlertManager.showNormalTips(formatStr('获得%s%s', name, amount));
    Manager.vo.knapsackVo.addGoods(SIGN_IN_COUNT_KEY, 1, GameSeting.GoodsType.System);
    Manager.vo.userVo.dailyData.isSign = currentSignInDay;
    Manager.vo.saveUserData();
    this.close();
  }

  private get hasSignedInToday(): boolean {
    return !!Manager.vo.userVo.dailyData.isSign;
  }

  private get currentSignInDay(): number {
    return Manager.vo.knapsackVo.has(SIGN_IN_COUNT_KEY) + (this.hasSignedInToday ? 0 : 1);
  }
}
