import { MonsterKind, type MonsterRow, MonsterWay } from '#game/config/MonsterCfg';
import { knifeDuels } from './facts/knifeDuels';
import { CIRCLING, DOWNWARD, type Livery, liveries } from './facts/liveries';

/** Makes a dragon rush in at first. */
const RUSH = 9999;

const skeleton = (id: number): string => `bones/monster/m${id}`;
const joint = (id: number, name: string): MonsterRow => ({
  id,
  name,
  type: MonsterKind.Common,
  Scale: 1,
  img: `img/monster/${id}`,
});

/** "_f" in the path tells the game that the head is drawn facing down and turns. */
const headOf = ({ name, head }: Livery): string =>
  name === DOWNWARD.name ? `${skeleton(head)}_f` : skeleton(head);

const dragonParts = (livery: Livery): MonsterRow[] => [
  {
    id: livery.head,
    name: livery.name,
    type: MonsterKind.Common,
    Scale: 1,
    spine: headOf(livery),
    buff: [RUSH],
  },
  joint(livery.section, livery.name),
  joint(livery.tail, livery.name),
];

const claw = { type: MonsterKind.Common, Scale: 2.5, spine: 'bones/monster/long_boss_hand' };
const bossParts: MonsterRow[] = [
  { id: 30280, name: '左爪', ...claw, skill: [6740] },
  {
    id: 30281,
    name: '神龙',
    type: MonsterKind.Boss,
    Scale: 2.5,
    spine: skeleton(30281),
    skill: [6640, 6660, 6680, 6700, 6720],
  },
  { id: 30282, name: '右爪', ...claw, skill: [6760] },
  {
    id: 30283,
    name: '陨石',
    type: MonsterKind.Common,
    Scale: 3,
    spine: skeleton(30283),
    normalAtk: 66600,
    buff: [9063],
  },
];

const walker = (id: number, name: string, type = MonsterKind.Common, Scale = 1): MonsterRow => ({
  id,
  name,
  type,
  Scale,
  spine: skeleton(id),
});

const duellist = (id: number, skill: number, name = '对手'): MonsterRow => ({
  id,
  name,
  type: MonsterKind.Common,
  Scale: 1,
  spine: `bones/role/${id}`,
  icon: `img/icon/o${id}`,
  skill: [skill],
});

/** Tide dragons carry their route in their number; the last is the boss. */
const tideDragons = [999999991, 999999992, 999999993, 999999910].map((id, i) => ({
  id,
  name: '尸潮巨龙',
  type: MonsterKind.TideDragon,
  Scale: 1,
  spine: skeleton(liveries[i].head),
  buff: [RUSH],
}));

const rows: MonsterRow[] = [
  ...liveries.flatMap(dragonParts),
  ...dragonParts(DOWNWARD),
  { ...dragonParts(DOWNWARD)[0], id: CIRCLING.head, name: CIRCLING.name, type: MonsterKind.CircleDragon },
  { id: 10000, name: '火药桶', type: MonsterKind.Common, Scale: 2, spine: 'bones/monster/tong' },
  ...bossParts,
  ...tideDragons,
  walker(101, '小僵尸'),
  walker(102, '快递僵尸'),
  walker(103, '铁桶僵尸'),
  walker(104, '胖僵尸'),
  walker(105, '橄榄球僵尸'),
  walker(106, '厨师僵尸'),
  { ...walker(111, '滑步僵尸'), spine: skeleton(105), moveType: MonsterWay.Zigzag },
  { ...walker(112, '空降僵尸'), spine: skeleton(102), moveType: MonsterWay.FliesIn },
  walker(110, '精英僵尸', MonsterKind.Elite, 1.3),
  walker(120, '僵尸王', MonsterKind.Boss, 2),
  // The same, but drawn facing right.
  walker(131, '小僵尸'),
  walker(132, '快递僵尸'),
  walker(133, '铁桶僵尸'),
  walker(134, '胖僵尸'),
  walker(135, '橄榄球僵尸'),
  walker(136, '厨师僵尸'),
  walker(139, '僵尸王', MonsterKind.Boss, 1.6),
  walker(30411, '士兵'),
  // These two burst with a bigger bang.
  { ...walker(80003, '炸弹僵尸'), spine: skeleton(103) },
  { ...walker(80004, '炸弹胖僵尸'), spine: skeleton(104) },
  ...knifeDuels.map(({ opponent, skill, name }) => duellist(opponent, skill, name)),
  duellist(31002, 3020),
  duellist(31003, 3040),
  walker(31004, '宝箱'),
];
export default rows;
