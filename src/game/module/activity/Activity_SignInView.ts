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

const COUNT = 'SiginNum';
const GROUND = 'img/Activity_SignInView/bg_qiandao';
/** The day that can be claimed is so much larger. */
const GROWN = 18;

/** An earlier seven-day sign-in, which no prefab carries. */
@component('Activity_SignInView')
@MVC.uilayer(MVC.eUILayer.Popup)
export class Activity_SignInView extends Pop {
  /** Holds a cell for each day. */
  @field(Node) days!: Node;

  override setInfo(): void {
    const { today, isSigned } = this;
    Cfg.sign.getArray().forEach(({ id }, i) => {
      const cell = this.days.findOrAddChild(i);
      const isDue = id === today && !isSigned;
      cell.getComByChild(Label, 'title')!.string = formatStr('第%s天', id);
      cell.getChildByName('claimed')!.setActive(id < today || (id === today && isSigned));
      const { width, height } = this.days.children[0];
      if (isDue) cell.setContentSize(width + GROWN, height + GROWN);
      const ground = isDue ? `${GROUND}_02` : GROUND;
      void Manager.loader.loadSpriteToSprit(ground, cell.getComponent(Sprite)!, cell);
    });
  }

  /** Click handler: "1" after a video, which doubles the reward. */
  override onBtn(_event: unknown, data: string): void {
    const { today } = this;
    const [item, count] = Cfg.sign.get(today)?.signReward[0] ?? [];
    if (this.isSigned || !item) return;
    const amount = data === '1' ? 2 * count! : count!;
    Notifier.send(ListenID.CatGame_GetCoin_Onready, item, amount);
    const { name } = Cfg.CurrencyConfig.get(item)!;
    void AlertManager.showNormalTips(formatStr('获得%s%s', name, amount));
    Manager.vo.knapsackVo.addGoods(COUNT, 1, GameSeting.GoodsType.System);
    Manager.vo.userVo.dailyData.isSign = today;
    Manager.vo.saveUserData();
    this.close();
  }

  private get isSigned(): boolean {
    return !!Manager.vo.userVo.dailyData.isSign;
  }

  private get today(): number {
    return Manager.vo.knapsackVo.has(COUNT) + (this.isSigned ? 0 : 1);
  }
}
