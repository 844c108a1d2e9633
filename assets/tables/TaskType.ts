import type { TaskTypeRow } from '#game/config/TaskTypeCfg';

const rows: TaskTypeRow[] = [
  { taskTypeId: 1, gotoId: 0 }, // log in
  { taskTypeId: 2, gotoId: 1 }, // sweep
  { taskTypeId: 3, gotoId: 2 }, // buy in the daily shop
  { taskTypeId: 4, gotoId: 3 }, // play a mode
  { taskTypeId: 5, gotoId: 4 }, // spend diamonds
  { taskTypeId: 6, gotoId: 5 }, // spend coins
  { taskTypeId: 7, gotoId: 6 }, // spend energy
  { taskTypeId: 8, gotoId: 4 }, // watch a video
  { taskTypeId: 9, gotoId: 5 }, // upgrade equipment
  { taskTypeId: 10, gotoId: 7 }, // pass a chapter
  { taskTypeId: 11, gotoId: 4 }, // open a box
  { taskTypeId: 12, gotoId: 7 }, // kill monsters
  { taskTypeId: 13, gotoId: 7 }, // kill bosses
  { taskTypeId: 14, gotoId: 5 }, // raise equipment to a level
];
export default rows;
