import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { createBuffRow } from './facts/buffs/buff';

/** Skills that each add a companion beside the hero. */
const companionSkillIds = [9220, 9240, 9260, 9280, 9300];

const rows: BuffRow[] = [
  createBuffRow({
    id: 1,
    name: '伤害',
    desc: '伤害+100%',
    icon: 'img/icon/b1',
    attr: [Attribute.skilldam],
    value: [[1]],
  }),
  createBuffRow({
    id: 2,
    name: '攻速',
    desc: '冷却时间-15%',
    icon: 'img/icon/b4',
    attr: [Attribute.cd],
    value: [[-0.15]],
  }),
  createBuffRow({
    id: 3,
    name: '弹道',
    desc: '弹道数量+1',
    icon: 'img/icon/b5',
    attr: [Attribute.barrageNum],
    value: [[1]],
  }),
  ...companionSkillIds.map((skill, i) =>
    createBuffRow({
      id: 4 + i,
      name: '双人',
      desc: '多一个伙伴并肩作战',
      icon: 'img/icon/b2',
      attr: [Attribute.addSkill],
      value: [[skill]],
    }),
  ),
];
export default rows;
