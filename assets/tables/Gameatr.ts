import type { GameatrRow } from '#game/config/GameatrCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';

/** Names of the attributes that are displayed to players. All other attributes only have an English name. */
const attributeNames: { [Id in Attribute]?: string } = {
  [Attribute.hp]: '全局生命',
  [Attribute.roleatk]: '全局伤害',
  [Attribute.skilldam]: '技能伤害',
  [Attribute.barrageNum]: '技能弹道数量',
  [Attribute.scale]: '技能体积',
  [Attribute.cd]: '技能cd',
  [Attribute.dur]: '技能持续时间',
  [Attribute.damcd]: '技能伤害间隔',
  [Attribute.combo]: '技能释放次数',
  [Attribute.attackarea]: '攻击范围',
  [Attribute.repel]: '击退',
  [Attribute.penNum]: '穿透数量',
  [Attribute.bulletTime]: '弹道时间',
  [Attribute.barrageSpeed]: '弹道速度',
  [Attribute.skillCrit]: '技能暴击率',
  [Attribute.skillCritNum]: '技能暴击伤害',
  [Attribute.subSkillTrigger]: '子技能触发次数',
  [Attribute.skillcdval]: '技能cd',
  [Attribute.reflexCount]: '子弹反弹',
  [Attribute.targetequip]: '目标',
  [Attribute.cdequip]: '冷却',
  [Attribute.atkequip]: '伤害',
  [Attribute.hpequip]: '生命',
  [Attribute.rangeequip]: '射程',
  [Attribute.healequip]: '治疗',
  [Attribute.shieldequip]: '护甲',
  [Attribute.silvercoinequip]: '银币',
  [Attribute.healeratequip]: '治疗率',
};

const attributeUnits: { [Id in Attribute]?: '%' | 's' } = {
  [Attribute.hp]: '%',
  [Attribute.roleatk]: '%',
  [Attribute.cdequip]: 's',
  [Attribute.healeratequip]: '%',
};

/** Attributes whose values are ids or settings. These values must not be multiplied by the number of stacks. */
const nonStackingAttributes = [
  Attribute.buffEffect,
  Attribute.beheaded,
  Attribute.buffSubSkill,
  Attribute.replaceBullet,
  Attribute.replaceSkill,
  Attribute.replaceBuff,
  Attribute.useSkill,
  Attribute.addObjectBuff,
  Attribute.addSkill,
  Attribute.addDragon,
  Attribute.addBuff,
];

const ids = Object.values(Attribute).filter((id) => typeof id === 'number');
const hasAttributeIcon = (id: number): boolean =>
  id === Attribute.hp || id === Attribute.roleatk || (id >= 2000 && id < 3000);

const rows: GameatrRow[] = ids.map((id) => ({
  id,
  define: Attribute[id],
  name: attributeNames[id] ?? Attribute[id],
  icon: hasAttributeIcon(id) ? `img/icon/a${id}` : undefined,
  unit: attributeUnits[id],
  isOverLay: nonStackingAttributes.includes(id) ? 0 : undefined,
}));
export default rows;
