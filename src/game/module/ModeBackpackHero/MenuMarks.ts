import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { RedPointTree } from '#game/module/badge/RedPointTree';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';

const LADDER = 'fight_adreward_list';

/** Counts what waits on each of the lobby's pages, down to the single box and piece. Nobody looks at it until `build`. */
export class MenuMarks {
  /** The pages in the tabs' order, and the marks that each of them has at least. */
  readonly treeroot = ['shop', 'fight', 'equip', 'role', 'activity'];
  readonly treeNodes = [
    ['shop', 'shop_freecoin', 'shop_freediamond'],
    [
      'fight',
      'fight_adreward',
      LADDER,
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
  /** Boxes that are counted already. */
  readonly rewardmark: string[] = [];

  constructor(private readonly mode: ModeBackpackHeroModel) {}

  build(): void {
    const [, fight, equip, role] = this.treeNodes;
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1 }))
      equip.push(`equip_${id}`);
    for (const { id } of Cfg.RoleUnlock.filter({ type: RoleKind.Hero })) role.push(`role_${id}`);
    for (const { lvid, wave } of Cfg.BagModeLv.getArray()) {
      fight.push(...wave.map((mark, i) => nameOf(i, lvid, mark)));
      this.rewardmark.push(...this.waitingBoxes(lvid));
    }
    const menunodes = Notifier.call(CallID.M20_GetMenuView)?.menunodes ?? [];
    this.treeroot.forEach((root, i) => {
      const tree = new RedPointTree(root, this.treeNodes[i]);
      this.treemap.set(root, tree);
      tree.SetCallBack(root, 'menu', (count) => menunodes[i]?.setActive(count > 0));
    });
  }

  updateLadder(): void {
    const tree = this.treemap.get('fight');
    tree?.ChangeRedPointCnt(LADDER, this.mode.ladder.isReady ? 1 : -tree.getRedpointCnt(LADDER));
  }

  updateBoxes(lvid: number): void {
    for (const box of this.waitingBoxes(lvid)) {
      if (this.rewardmark.includes(box)) continue;
      this.rewardmark.push(box);
      this.treemap.get('fight')?.ChangeRedPointCnt(box, 1);
    }
  }

  private waitingBoxes(lvid: number): string[] {
    const { rVo } = this.mode;
    const wave = lvid <= rVo.curPassLv ? (Cfg.BagModeLv.find({ lvid })?.wave ?? []) : [];
    const isWaiting = (mark: number, i: number) =>
      mark <= this.mode.getLvMaxRound(lvid) && !this.mode.getLvRewardData(lvid, i);
    return wave.flatMap((mark, i) => (isWaiting(mark, i) ? nameOf(i, lvid, mark) : []));
  }
}

const nameOf = (box: number, lvid: number, mark: number): string => `fight_${box}|${lvid}|${mark}`;
