import { TaskId } from '#game/config/ids';
import type { TaskTypeRow } from '#game/config/TaskTypeCfg';

const rows: TaskTypeRow[] = [
  { taskTypeId: TaskId.LogIn, gotoId: 0 },
  { taskTypeId: TaskId.Sweep, gotoId: 1 },
  { taskTypeId: TaskId.Buy, gotoId: 2 },
  { taskTypeId: TaskId.PlayMode, gotoId: 3 },
  { taskTypeId: TaskId.SpendDiamonds, gotoId: 4 },
  { taskTypeId: TaskId.SpendCoins, gotoId: 5 },
  { taskTypeId: TaskId.SpendEnergy, gotoId: 6 },
  { taskTypeId: TaskId.WatchAd, gotoId: 4 },
  { taskTypeId: TaskId.Upgrade, gotoId: 5 },
  { taskTypeId: TaskId.PassChapter, gotoId: 7 },
  { taskTypeId: TaskId.OpenBox, gotoId: 4 },
  { taskTypeId: TaskId.KillMonster, gotoId: 7 },
  { taskTypeId: TaskId.KillBoss, gotoId: 7 },
  { taskTypeId: TaskId.UpgradeEquipment, gotoId: 5 },
];
export default rows;
