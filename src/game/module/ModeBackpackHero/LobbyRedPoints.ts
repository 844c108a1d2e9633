import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { RedPointTree } from '#game/module/badge/RedPointTree';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

const AD_REWARDS_COUNTER = 'fight_adreward_list';

/**
 * Counts what the player can claim or upgrade on each page of the lobby, down to single boxes and pieces of equipment.
 * The counts control the red points, which are the notification badges in the menu. Nothing is counted before
 * `buildTrees` is called.
 */
export class LobbyRedPoints {
  /**
   * `treeroot` contains the pages in the order of the tabs. `treeNodes` contains the names of the counters on each
   * page, to which `buildTrees` adds more.
   */
  readonly treeroot = ['shop', 'fight', 'equip', 'role', 'activity'];
  readonly treeNodes = [
    ['shop', 'shop_freecoin', 'shop_freediamond'],
    [
      'fight',
      'fight_adreward',
      AD_REWARDS_COUNTER,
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
  /** Boxes that have already been counted. */
  readonly rewardmark: string[] = [];

  constructor(private readonly mode: ModeBackpackHeroModel) {}

  buildTrees(): void {
    const [, fight, equip, role] = this.treeNodes;
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 }))
      equip.push(`equip_${id}`);
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleType.Hero })) role.push(`role_${id}`);
    for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
      fight.push(...wave.map((requiredWave, i) => getBoxCounterName(i, lvid, requiredWave)));
      this.rewardmark.push(...this.getClaimableBoxCounters(lvid));
    }
    const menunodes = Notifier.call(CallID.M20_GetMenuView)?.menunodes ?? [];
    this.treeroot.forEach((root, i) => {
      const tree = new RedPointTree(root, this.treeNodes[i]);
      this.treemap.set(root, tree);
      tree.SetCallBack(root, 'menu', (count) => menunodes[i]?.setActive(count > 0));
    });
  }

  updateAdRewards(): void {
    const tree = this.treemap.get('fight');
    tree?.ChangeRedPointCnt(
      AD_REWARDS_COUNTER,
      this.mode.adRewards.isReady ? 1 : -tree.getRedpointCnt(AD_REWARDS_COUNTER),
    );
  }

  updateBoxCounters(lvid: number): void {
    for (const box of this.getClaimableBoxCounters(lvid)) {
      if (this.rewardmark.includes(box)) continue;
      this.rewardmark.push(box);
      this.treemap.get('fight')?.ChangeRedPointCnt(box, 1);
    }
  }

  private getClaimableBoxCounters(lvid: number): string[] {
    const { rVo } = this.mode;
    const wave = lvid <= rVo.curPassLv ? (Cfg.BagModeLv.find({ lvid })?.wave ?? []) : [];
    const isClaimable = (requiredWave: number, i: number) =>
      requiredWave <= this.mode.getLvMaxRound(lvid) && !this.mode.getLvRewardData(lvid, i);
    return wave.flatMap((mark, i) => (isClaimable(mark, i) ? getBoxCounterName(i, lvid, mark) : []));
  }
}

const getBoxCounterName = (box: number, lvid: number, requiredWave: number): string =>
  `fight_${box}|${lvid}|${requiredWave}`;
