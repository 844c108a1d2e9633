/** Levels of the small modes: each is also the `lv` of its waves. */
export const miniLevels = {
  pickUp: [1000, 1001, 1002, 1003, 1004],
  rebound: [2000, 2001, 2002],
  tideDefend: [4000, 4001, 4002],
  guards: [5000, 5001, 5002],
  allOut: [6000, 6001, 6002],
  dragonWar: [7000, 7001],
};
