import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { Manager } from '#game/manager/Manager';
import type { FightAnalyticsFields } from '../events';
import { mgr } from './currentWorld';
import type { FightWorld } from './FightWorld';
import { getCutMode } from './Mode';

export function createFightReport({ bronMonsterMgr }: FightWorld): FightAnalyticsFields {
  const Mode = getCutMode();
  return {
    Mode,
    AdNums: Manager.AD?.data[Mode] ?? 0,
    FightID: Notifier.call(CallID.Fight_GetFightID) ?? 0,
    Lv: bronMonsterMgr?.level,
    Batch: bronMonsterMgr?.batchNum,
  };
}

/** Sends an analytics event about the current fight. `scene` is what happened, for example "Start". */
export function sendEvent(scene: string, extra: Record<string, unknown> = {}): void {
  mgr!.sendEvent(scene, extra);
}
