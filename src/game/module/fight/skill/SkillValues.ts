import type { BagSkillRow } from '#game/config/BagSkillCfg';

/** A skill's table row with all defaults filled in. */
export type SkillValues = BagSkillRow &
  Required<
    Pick<
      BagSkillRow,
      | 'barrangeSpeed'
      | 'barrageTime'
      | 'releaseCount'
      | 'releaseCd'
      | 'buffId'
      | 'subId'
      | 'subRelease'
      | 'reflexCount'
      | 'skillCrit'
      | 'skillCritNum'
    >
  >;

/** Fills in the default values. They also replace a value of 0 in the table, except in `subRelease`. */
export const withDefaultSkillValues = (row: BagSkillRow): SkillValues => ({
  ...row,
  barrangeSpeed: row.barrangeSpeed || 800,
  barrageTime: row.barrageTime || row.dur || 2,
  releaseCount: row.releaseCount || 1,
  releaseCd: row.releaseCd || 0.2,
  buffId: row.buffId ?? [],
  subId: row.subId ?? [],
  subRelease: row.subRelease ?? 99,
  reflexCount: row.reflexCount ?? 0,
  skillCrit: row.skillCrit ?? 0,
  skillCritNum: row.skillCritNum ?? 0,
});
