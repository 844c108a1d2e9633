import { TrackManger } from '#game/module/fight/ui/TrackManger';
import { Type } from './Type';

/**
 * The types that can replace each placeholder in a level's visitor schedule. Visitors are NPCs with an offer for the
 * hero.
 */
export const RandomBuild: Partial<Record<number, readonly Type[]>> = {
  [Type.RandomBuild_998]: [Type.Skill, Type.SkillBuff],
  [Type.RandomBuild_999]: [Type.Skill, Type.SkillBuff, Type.Buff],
};

/** Markers at the edge of the screen that point to a visitor, keyed by the type of offer. */
export const TrackMsg: Partial<Record<number, { type: TrackManger.Type; icon: string }>> = {
  [Type.Skill]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/actskill_icon' },
  [Type.SkillBuff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Buff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Role]: { type: TrackManger.Type.RewardRole, icon: 'img/role/touxiang05' },
  [Type.Pet]: { type: TrackManger.Type.RewardPet, icon: 'img/fight/icon/pet_fw_icon' },
};
