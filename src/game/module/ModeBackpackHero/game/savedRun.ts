import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { ModeCfg } from '#game/module/fight/Game';
import { isJsonObject } from '#game/vo/fields';
import type { BackpackHeroHome } from './BackpackHeroHome';
import type { BackpackWorld } from './BackpackWorld';
import { ReactionType, RoundStatus } from './definitions';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import type { RecordData } from './RecordData';

const STATUSES_DURING_WAVE = [RoundStatus.BATTLE, RoundStatus.ONTICK];

/**
 * Writes the current state of the run into its record. Returns false if the state is incomplete and must not be saved.
 */
export function writeRunRecord(world: BackpackWorld, hero: BackpackHeroHome): boolean {
  const { rVo, bronMonsterMgr, knapsackMgr, passParam, passType, watchedAdCount, packView } = world;
  const pack = packView?.saveData;
  if (!pack || !bronMonsterMgr) return false;
  const { cutStatus, batchNum, level } = bronMonsterMgr;
  // An unfinished wave is repeated when the run continues. A wave also counts as unfinished until the player has
  // received its silver.
  const isDuringWave = STATUSES_DURING_WAVE.includes(cutStatus);
  const batch = isDuringWave ? batchNum - 1 : batchNum;
  const role = hero.saveData;
  if (isDuringWave && batch === rVo.batch) {
    // The repeated wave begins with at least the hit points that the hero and the equipment had at its start. Cards and
    // upgrades may have added some since then.
    const atWaveStart = [rVo.role, ...rVo.EquipList];
    [role, ...pack.EquipList].forEach((saved, i) => {
      saved.curHp = Math.max(saved.curHp, atWaveStart[i]?.curHp ?? 0);
    });
  }
  const buffs = hero.buffMgr!.bufflist.filter(({ ID }) => ModeCfg.Buff.tryGet(ID)[1]);
  Object.assign(rVo, {
    ...pack,
    Buff: buffs.map(({ ID }) => ID),
    BuffLayer: buffs.map(({ buffLayer }) => buffLayer),
    role,
    knapsackList: knapsackMgr.getList().map((goods) => ({ ...goods })),
    level,
    batch,
    passParam,
    passType,
    ADNum: watchedAdCount,
  } satisfies Partial<RecordData>);
  return true;
}

/** Restores the hero, the goods and the backpack from a stored run. */
export async function restoreRun(
  world: BackpackWorld,
  hero: BackpackHeroHome,
  data: RecordData,
): Promise<void> {
  const { bronMonsterMgr, knapsackMgr, packView } = world;
  data.Buff.forEach((id, i) => {
    if (!ModeCfg.Buff.tryGet(id)[1]) return;
    const buff = hero.buffMgr!.get(id) ?? hero.addBuff(id);
    const stackCount = data.BuffLayer[i] ?? 1;
    buff?.setLayer(stackCount);
    // `onLoad` of the buff runs at the start of the wave and may remove stacks, so they are added again afterwards. If
    // there are more stacks by then, the player has already chosen the same card again.
    hero.delayByGame(() => buff && buff.buffLayer < stackCount && buff.setLayer(stackCount));
  });
  bronMonsterMgr!.resume(data.level, data.batch);
  for (const goods of data.knapsackList) if (isJsonObject(goods)) knapsackMgr.set(goods);
  world.watchedAdCount = data.ADNum;
  await packView!.readData(data);
  if (isJsonObject(data.role)) hero.restore(data.role);
  // Display the restored hit points, in the backpack as well.
  packView!.notifyItemsChanged();
}

/**
 * Opens the views with rewards that the player hadn't taken when leaving the run. These are the eggs of the hen gem and
 * the wheels of greedy gems.
 */
export function reopenPendingRewardViews({ rVo, packView }: BackpackWorld): void {
  if (rVo.eggDue)
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_GeGeJi', MVC.openArgs().setRetryUntilLoaded());
  for (const item of packView!.allList as M20Prop_Equip[]) {
    const isGreedy = item.gemStones?.some(({ roleID }) => roleID === ReactionType.GreedyGemstone);
    // Equipment that has lost a merge level since it got the gem may have no wheel any more.
    if (!isGreedy || !item.wheelBuffIds.length || item.wheelBuffIds.some((id) => item.buffMgr?.get(id)))
      continue;
    const args = MVC.openArgs().setParam(item).setRetryUntilLoaded();
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_Turntable', args);
  }
}
