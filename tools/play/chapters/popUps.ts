import { Button, director, type Node, type Point, touches } from '#engine';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { UIManager } from '#game/manager/UIManager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { skillCardOf } from '../../../assets/tables/facts/equipment';
import type { Manner } from './manners';

const END = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE = 'ui/ModeChains/M33_Pop_Revive';

/** What his answers depend on. */
export interface Mood {
  world: ChainsWorld;
  manner: Manner;
  /** The piece of equipment with which he begins, if he can choose it. */
  first?: number;
  /** Watches a video to go on. */
  revives: boolean;
}

type Answer = (view: MVC.BaseView, mood: Mood) => Node | undefined;

/** The button whose click has this handler or data. */
export const button =
  (key: string) =>
  ({ node }: MVC.BaseView): Node | undefined =>
    [...node.getComponentsInChildren(Button), ...node.getComponentsInChildren(ButtonBase)].find(
      ({ clickEvents }) =>
        clickEvents.some(({ handler, customEventData }) => handler === key || customEventData === key),
    )?.node;

const chooseCard: Answer = (view, { manner, world, first = 0 }) => {
  const { itemList } = view as FightBuffView;
  if (!itemList.every(({ isCanClick }) => isCanClick)) return undefined;
  const isArmed = !!world.mainRole?.skillMgr?.skills.length;
  const wanted = isArmed ? undefined : itemList.find(({ config }) => config.id === skillCardOf(first));
  return (wanted ?? manner.choose(itemList, world)).node;
};

const ANSWERS: Record<string, Answer | undefined> = {
  [END]: button('BackToMain'),
  [REVIVE]: (view, mood) => button(mood.revives ? 'onClickRelive' : 'onClickGiveUp')(view),
  'ui/ModeChains/M33_FightBuffView': chooseCard,
  'ui/ModeChains/M33_RoleSelect': button('onClick'),
};

/** The pop-ups that wait for the player, without the lobby's pages. */
export const openPopUps = (): [path: string, view: MVC.BaseView][] =>
  [...UIManager.views].flatMap(([path, { view }]): [string, MVC.BaseView][] => {
    const isOpen = view instanceof Pop && view.isValid && view.isShowed && view.node.activeInHierarchy;
    return isOpen && view.uiLayer > MVC.eUILayer.Main && !path.includes('M20_PrePare') ? [[path, view]] : [];
  });

/** The fight is over, unless the hero comes back. */
export const isDecided = (): boolean => openPopUps().some(([path]) => path === END || path === REVIVE);

/** Beside every board: it closes what has no button for that. */
export const beside = (): Point => ({ x: director.center.x, y: 20 });

/** What the player taps next, if there is something to answer and it can be tapped yet. */
export function nextTap(mood: Mood): Node | Point | undefined {
  for (const [path, view] of openPopUps().reverse()) {
    const target = (ANSWERS[path] ?? button('close'))(view, mood);
    if (target && touches.reaches(target)) return target;
    if (!target && !ANSWERS[path]) return beside();
  }
  return undefined;
}
