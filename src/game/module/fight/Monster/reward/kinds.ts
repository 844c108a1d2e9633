import { TrackManger } from '#game/module/fight/ui/TrackManger';
import { Type } from './Type';

/** What a random kind may turn out to be. */
export const RandomBuild: Partial<Record<number, readonly Type[]>> = {
  [Type.RandomBuild_998]: [Type.Skill, Type.SkillBuff],
  [Type.RandomBuild_999]: [Type.Skill, Type.SkillBuff, Type.Buff],
};

/** The markers that point to visitors. */
export const TrackMsg: Partial<Record<number, { type: TrackManger.Type; icon: string }>> = {
  [Type.Skill]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/actskill_icon' },
  [Type.SkillBuff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Buff]: { type: TrackManger.Type.RewardBuild, icon: 'img/fight/icon/passskill_icon' },
  [Type.Role]: { type: TrackManger.Type.RewardRole, icon: 'img/role/touxiang05' },
  [Type.Pet]: { type: TrackManger.Type.RewardPet, icon: 'img/fight/icon/pet_fw_icon' },
};
