import { Layout, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { PayId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { isSignOpen } from '../signIn/days';

const CARDS = [PayId.MonthCard, PayId.LastingCard];

/** What that host's adapter knows of its shortcuts. */
interface Shortcuts {
  _canAddtoCommon?: boolean;
  _canAddtodesk?: boolean;
  _isaddtocommonuse?: boolean;
  _isaddtodestop?: boolean;
}

const shortcuts = (): Shortcuts => quorinSdk.sdk as Shortcuts;

/** The reward for having added the game to the host's common-use list, and the day's for coming from the desktop. */
const hasCommonReward = (): boolean => !!shortcuts()._isaddtocommonuse && !Manager.vo.userVo.ksCommonReward;
const hasDesktopReward = (): boolean => !!shortcuts()._isaddtodestop && Manager.vo.userVo.dailyData.ksReward;

/** When each way out of the page is there; all others always are. */
const RULES: Record<string, () => boolean> = {
  'LeftBox/btn_cbl_tt': () =>
    (quorinSdk.isByteDance || quorinSdk.isBLMicro) && !!Notifier.call(CallID.Platform_CanNavigateTo),
  'LeftBox/btn_desk_tt': () =>
    quorinSdk.isByteDance &&
    !Manager.vo.knapsackVo.has('TTDestopReward') &&
    !!Notifier.call(CallID.Platform_CanAddDestop),
  'LeftBox/btn_ksset': () =>
    quorinSdk.isKwai &&
    (!!shortcuts()._canAddtoCommon ||
      !!shortcuts()._canAddtodesk ||
      hasCommonReward() ||
      (hasDesktopReward() && !!Notifier.call(CallID.Ks_IsFromDestop))),
  'LeftBox/btn_ksset/redpoint': () => hasDesktopReward() || hasCommonReward(),
  'LeftBox/brNewUserGift': () => quorinSdk.hasPay && !Manager.Shop?.checkOrder(PayId.NewUserPack),
  'LeftBox/brnSubscribeView': () => quorinSdk.hasPay,
  'LeftBox/brnSubscribeView/ggtipicon': () =>
    CARDS.some((id) => Manager.Shop?.checkSubscribeCanGet(Cfg.PayShop.get(id)!)),
  'LeftBox/btn_signIn': () => isSignOpen(),
  'LeftBox/btn_shareGift': () => quorinSdk.isByteDance && quorinSdk.canShare,
  'LeftBox/btn_liveCode': () => quorinSdk.isByteDance,
  'LeftBox/btn_share': () => quorinSdk.canShare,
  'RightBox/btnRecommend': () => quorinSdk.isByteDance && !!Notifier.call(CallID.Platform_RecommendKey),
  'RightBox/btn_videogame': () => ModeBackpackHeroModel.instance.adGameSS !== '',
};

/** Those at the right edge share so much room above the start, and move together where they need more. */
const ROOM = 730;

/** So many fit below one another at the left edge. */
const COLUMN = 4;
/** The chapter's card as it is, and beside a second column. */
const CARD = { scale: 1, x: 0, y: 0 };
const ASIDE = { scale: 0.8, x: 52, y: 56 };

export function showSideButtons(page: Node): void {
  for (const [path, isThere] of Object.entries(RULES)) page.getChildByPath(path)?.setActive(isThere());
  const ways = page.getChildByName('LeftBox')!.children.filter(({ active }) => active);
  page.getChildByName('card')!.setAttribute(ways.length > COLUMN ? ASIDE : CARD);
  const right = page.getChildByName('RightBox')!;
  const { length } = right.children.filter(({ active }) => active);
  const need = right.children[0].height * length;
  right.getComponent(Layout)!.spacingY = Math.min(0, (ROOM - need) / (length - 1));
  const { knapsackVo, userVo } = Manager.vo;
  const { ttNavReward, blNavReward, blDeskReward } = userVo.dailyData;
  const light = (nav: boolean, desk: boolean): void => {
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Fight_NavReward, nav);
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Fight_DeskReward, desk);
  };
  if (quorinSdk.isByteDance) light(!ttNavReward, !knapsackVo.has('TTDestopReward'));
  if (quorinSdk.isBLMicro) light(!blNavReward, !blDeskReward);
}
