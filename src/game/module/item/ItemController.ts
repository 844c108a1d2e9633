import { CallID } from '#game/CallID';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { Reward } from '#game/vo/Reward';
import type { ItemPayment } from './events';
import { ItemModel } from './ItemModel';
import { itemRow } from './rewards';

const REWARD_VIEW = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
/** Marks that the player has had his start gift. */
const GIFT = 'newUserReward';
const GIFT_ENERGY = 30;

/** Everything that the player is given or pays goes through here. */
export class ItemController extends MVC.MController<ItemModel> {
  constructor() {
    super();
    this.setup(ItemModel.instance);
    Manager.items = this.mode;
    this.changeListener(true);
  }

  override get classname(): string {
    return 'ItemController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.giveStart, this);
    Notifier.changeListener(on, ListenID.Item_GetReward, this.grant, this);
    Notifier.changeCall(on, CallID.Item_User, this.pay, this);
  }

  /** Once for each player. */
  private giveStart(): void {
    const { knapsackVo } = Manager.vo;
    if (knapsackVo.has(GIFT)) return;
    knapsackVo.addGoods(CurrencyConfigDefine.Energy, GIFT_ENERGY);
    knapsackVo.addGoods(GIFT, 1, GameSeting.GoodsType.System);
  }

  private grant(rewards: Reward[], show = true): void {
    const known = rewards.filter((reward) => {
      const row = itemRow(reward.id);
      if (!row) return false;
      reward.type ||= row.type;
      reward.rarity ||= row.rarity;
      return true;
    });
    // Before they are stored: what they open is told after them.
    if (show && known.length > 0) tell(known);
    for (const reward of known) store(reward);
  }

  private async pay({ type, val, call }: ItemPayment): Promise<void> {
    const row = itemRow(type);
    if (!row) return;
    const { knapsackVo } = Manager.vo;
    const isPaid = val === 0 || (knapsackVo.has(type) >= val && (await knapsackVo.useUp(type, val)));
    if (isPaid) call(GameSeting.ProgressCode.COMPLETE);
    else void AlertManager.showNormalTips(formatStr('%s不足', row.name), { currencyID: row.id });
  }
}

/** Where pop-ups wait for one another, it comes above the first of them. */
function tell(rewards: Reward[]): void {
  const args = MVC.openArgs().setParam({ data: rewards }).setMustCome();
  const isNext = UIManager.queue.length === 0 || UIManager.isAsked(REWARD_VIEW);
  if (isNext) UIManager.OpenInQueue(REWARD_VIEW, args);
  else UIManager.Open(REWARD_VIEW, args);
}

/** Of all kinds only these two are kept; the others are shown. */
function store(reward: Reward): void {
  const { type, num } = reward;
  const id = Number(reward.id);
  if (type === GameSeting.GoodsType.Money) {
    Manager.vo.knapsackVo.add({ ...reward, type, id });
  } else if (type === GameSeting.GoodsType.Fragment) {
    Manager.progress?.addFragment(id, num);
    Manager.progress?.setAutoChipChangeUnEquip(id);
  }
}
