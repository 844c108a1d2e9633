import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { ModeCfg } from '#game/module/fight/Game';
import { isFields } from '#game/vo/kinds';
import type { BackpackHeroHome } from './BackpackHeroHome';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import { ReactionType, RoundStatus } from './kinds';
import type { PackWorld } from './PackWorld';
import type { RecordData } from './RecordData';

const FIGHTING = [RoundStatus.BATTLE, RoundStatus.ONTICK];

/** Writes the whole run down, whatever the player is doing; false while there is nothing whole to keep. */
export function writeRun(world: PackWorld, home: BackpackHeroHome): boolean {
  const { rVo, bronMonsterMgr, knapsackMgr, passParam, passType, videos, packView } = world;
  const pack = packView?.saveData;
  if (!pack || !bronMonsterMgr) return false;
  const { cutStatus, batchNum, level } = bronMonsterMgr;
  const buffs = home.buffMgr!.bufflist.filter(({ ID }) => ModeCfg.Buff.tryGet(ID)[1]);
  Object.assign(rVo, {
    ...pack,
    Buff: buffs.map(({ ID }) => ID),
    BuffLayer: buffs.map(({ buffLayer }) => buffLayer),
    role: home.saveData,
    knapsackList: knapsackMgr.getList().map((goods) => ({ ...goods })),
    level,
    // A wave that isn't over, or hasn't paid yet, comes again.
    batch: FIGHTING.includes(cutStatus) ? batchNum - 1 : batchNum,
    passParam,
    passType,
    ADNum: videos,
  } satisfies Partial<RecordData>);
  return true;
}

/** Takes a stored run up again: the home first, then the pack. */
export async function readRun(world: PackWorld, home: BackpackHeroHome, data: RecordData): Promise<void> {
  const { bronMonsterMgr, knapsackMgr, packView } = world;
  data.Buff.forEach((id, i) => {
    if (!ModeCfg.Buff.tryGet(id)[1]) return;
    const buff = home.buffMgr!.get(id) ?? home.addBuff(id);
    const layers = data.BuffLayer[i] ?? 1;
    buff?.setLayer(layers);
    // Its start comes later, and may count anew.
    home.delayByGame(() => buff?.buffLayer !== layers && buff?.setLayer(layers));
  });
  bronMonsterMgr!.resume(data.level, data.batch);
  for (const goods of data.knapsackList) if (isFields(goods)) knapsackMgr.set(goods);
  world.countVideos(data.ADNum);
  await packView!.readData(data);
  if (isFields(data.role)) home.restore(data.role);
  home.resetUI();
}

/** Eggs and wheels that the run was closed over open again. */
export function openGifts({ rVo, packView, mode }: PackWorld): void {
  if (rVo.eggDue) UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_GeGeJi', MVC.openArgs().setMustCome());
  const wheel = mode.cardPool?.greedGemPool?.[0] ?? [];
  for (const item of packView!.allList as M20Prop_Equip[]) {
    const isGreedy = item.gemStones?.some(({ roleID }) => roleID === ReactionType.GreedyGemstone);
    if (!isGreedy || wheel.some((id) => item.buffMgr?.get(id))) continue;
    const args = MVC.openArgs().setParam(item).setMustCome();
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_Turntable', args);
  }
}
