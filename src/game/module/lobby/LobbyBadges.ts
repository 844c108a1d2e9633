import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { RedPointTree } from '#game/module/badge/RedPointTree';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

const AD_REWARDS_BADGE_KEY = 'fight_adreward_list';

/**
 * Counts the rewards and upgrades that are available on each page of the lobby. Nothing is counted before
 * `buildBadgeTrees` is called, which the game doesn't do at the moment. The notification badges (red points) in the menu
 * use `RBadge` instead.
 */
export class LobbyBadges {
  /** Names of the lobby pages. */
  readonly treeroot = ['shop', 'fight', 'equip', 'role', 'activity'];
  /**
   * Keys of the notification counters on each page, in the same order as `treeroot`. `buildBadgeTrees` adds keys for
   * all heroes, pieces of equipment and reward boxes.
   */
  readonly treeNodes = [
    ['shop', 'shop_freecoin', 'shop_freediamond'],
    [
      'fight',
      'fight_adreward',
      AD_REWARDS_BADGE_KEY,
      'fight_platformbar',
      'fight_signin',
      'fight_signin_ad',
      'fight_signin_normal',
    ],
    ['equip'],
    ['role'],
    ['activity', 'activity_challenge'],
  ];
  readonly treemap = new Map<string, RedPointTree>();
  /** Counter keys of the claimable boxes that have been counted, so that no box is counted twice. */
  readonly rewardmark: string[] = [];

  constructor(private readonly mode: ModeBackpackHeroModel) {}

  buildBadgeTrees(): void {
    const [, fight, equip, role] = this.treeNodes;
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 }))
      equip.push(`equip_${id}`);
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Hero })) role.push(`role_${id}`);
    for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
      fight.push(...wave.map((requiredWave, i) => getRewardBoxBadgeKey(i, lvid, requiredWave)));
      this.rewardmark.push(...this.getClaimableBoxBadgeKeys(lvid));
    }
    const menunodes = Notifier.call(CallID.M20_GetMenuView)?.menunodes ?? [];
    this.treeroot.forEach((root, i) => {
      const tree = new RedPointTree(root, this.treeNodes[i]);
      this.treemap.set(root, tree);
      tree.SetCallBack(root, 'menu', (count) => menunodes[i]?.setActive(count > 0));
    });
  }

  updateAdRewardBadge(): void {
    const tree = this.treemap.get('fight');
    tree?.ChangeRedPointCnt(
      AD_REWARDS_BADGE_KEY,
      this.mode.adRewards.isReady ? 1 : -tree.getRedpointCnt(AD_REWARDS_BADGE_KEY),
    );
  }

  addBoxBadges(lvid: number): void {
    for (const box of this.getClaimableBoxBadgeKeys(lvid)) {
      if (this.rewardmark.includes(box)) continue;
      this.rewardmark.push(box);
      this.treemap.get('fight')?.ChangeRedPointCnt(box, 1);
    }
  }

  private getClaimableBoxBadgeKeys(lvid: number): string[] {
    const { rVo } = this.mode;
    const wave = lvid <= rVo.curPassLv ? (Cfg.BagModeLv.find({ lvid })?.wave ?? []) : [];
    const isClaimable = (requiredWave: number, i: number) =>
      requiredWave <= this.mode.getLvMaxRound(lvid) && !this.mode.getLvRewardData(lvid, i);
    return wave.flatMap((mark, i) => (isClaimable(mark, i) ? getRewardBoxBadgeKey(i, lvid, mark) : []));
  }
}

const getRewardBoxBadgeKey = (box: number, lvid: number, requiredWave: number): string =>
  `fight_${box}|${lvid}|${requiredWave}`;
