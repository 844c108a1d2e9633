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
import { getItemRow } from './rewards';

const REWARD_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
/** Key of the entry in the player's item bag that marks the welcome gift as received. */
const WELCOME_GIFT_KEY = 'newUserReward';
const WELCOME_GIFT_ENERGY = 30;

/** Handles everything that the player receives or pays. */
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
    Notifier.changeListener(on, ListenID.Login_Finish, this.grantWelcomeGift, this);
    Notifier.changeListener(on, ListenID.Item_GetReward, this.grantRewards, this);
    Notifier.changeCall(on, CallID.Item_User, this.pay, this);
  }

  /** Gives the player the welcome gift, unless the player has already received it. */
  private grantWelcomeGift(): void {
    const { knapsackVo } = Manager.vo;
    if (knapsackVo.has(WELCOME_GIFT_KEY)) return;
    knapsackVo.addGoods(CurrencyConfigDefine.Energy, WELCOME_GIFT_ENERGY);
    knapsackVo.addGoods(WELCOME_GIFT_KEY, 1, GameSeting.GoodsType.System);
  }

  private grantRewards(rewards: Reward[], show = true): void {
    const knownRewards = rewards.filter((reward) => {
      const row = getItemRow(reward.id);
      if (!row) return false;
      reward.type ||= row.type;
      reward.rarity ||= row.rarity;
      return true;
    });
    // Display the rewards before storing them. Otherwise, messages about what the rewards unlock would appear first.
    if (show && knownRewards.length > 0) showRewards(knownRewards);
    for (const reward of knownRewards) addRewardToInventory(reward);
  }

  private async pay({ type, val, call }: ItemPayment): Promise<void> {
    const row = getItemRow(type);
    if (!row) return;
    const { knapsackVo } = Manager.vo;
    const isPaid = val === 0 || (knapsackVo.has(type) >= val && (await knapsackVo.useUp(type, val)));
    if (isPaid) call(GameSeting.ProgressCode.COMPLETE);
    else void AlertManager.showNormalTips(formatStr('%s不足', row.name), { currencyID: row.id });
  }
}

/**
 * Displays the rewards in a pop-up. It waits for earlier rewards. If only other pop-ups are queued, it opens above them
 * instead of waiting.
 */
function showRewards(rewards: Reward[]): void {
  const args = MVC.openArgs().setParam({ data: rewards }).setRetryUntilLoaded();
  const { queue } = UIManager;
  const isBehindRewards =
    UIManager.isOpenOrLoading(REWARD_VIEW_PATH) || queue.some(({ type }) => type === REWARD_VIEW_PATH);
  if (queue.length === 0 || isBehindRewards) UIManager.OpenInQueue(REWARD_VIEW_PATH, args);
  else UIManager.Open(REWARD_VIEW_PATH, args);
}

/** Stores currencies and fragments. Rewards of all other types are only displayed. */
function addRewardToInventory(reward: Reward): void {
  const { type, num } = reward;
  const id = Number(reward.id);
  if (type === GameSeting.GoodsType.Money) {
    Manager.vo.knapsackVo.add({ ...reward, type, id });
  } else if (type === GameSeting.GoodsType.Fragment) {
    Manager.progress?.addFragment(id, num);
    Manager.progress?.setAutoChipChangeUnEquip(id);
  }
}
