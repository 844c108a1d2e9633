import { Button, director, type Node, type Point, touchInput } from '#engine';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { MVC } from '#game/framework/MVC';
import { Pop } from '#game/framework/Pop';
import { UIManager } from '#game/manager/UIManager';
import type { FightBuffView } from '#game/module/fight/buff/view/FightBuffView';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { getSkillCardId } from '../../../assets/tables/facts/equipment';
import type { PlayStyle } from './playStyles';

const FIGHT_END_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE_VIEW_PATH = 'ui/ModeChains/M33_Pop_Revive';

/** Information that the simulated player needs to react to pop-ups. */
export interface PlayerContext {
  world: ChapterWorld;
  style: PlayStyle;
  /** Id of the equipment that the player chooses at the start, if there is a choice. */
  preferredWeaponId?: number;
  /** Whether the player watches a rewarded ad to revive the hero. */
  watchesReviveAd: boolean;
}

type TapTargetFinder = (view: MVC.BaseView, context: PlayerContext) => Node | undefined;

/**
 * Returns a function that finds a button in a view. `key` is the name of the button's click handler, or the data that
 * is passed to the handler.
 */
export const createButtonFinder =
  (key: string) =>
  ({ node }: MVC.BaseView): Node | undefined =>
    [...node.getComponentsInChildren(Button), ...node.getComponentsInChildren(ButtonBase)].find(
      ({ clickEvents }) =>
        clickEvents.some(({ handler, customEventData }) => handler === key || customEventData === key),
    )?.node;

const findCardToTap: TapTargetFinder = (view, { style, world, preferredWeaponId = 0 }) => {
  const { itemList } = view as FightBuffView;
  if (!itemList.every(({ isCanClick }) => isCanClick)) return undefined;
  const hasWeapon = !!world.mainRole?.skillMgr?.skills.length;
  const firstWeaponCard = hasWeapon
    ? undefined
    : itemList.find(({ config }) => config.id === getSkillCardId(preferredWeaponId));
  return (firstWeaponCard ?? style.chooseCard(itemList, world)).node;
};

const TAP_TARGET_FINDER_BY_VIEW_PATH: Record<string, TapTargetFinder | undefined> = {
  [FIGHT_END_VIEW_PATH]: createButtonFinder('BackToMain'),
  [REVIVE_VIEW_PATH]: (view, context) =>
    createButtonFinder(context.watchesReviveAd ? 'onClickRelive' : 'onClickGiveUp')(view),
  'ui/ModeChains/M33_FightBuffView': findCardToTap,
  'ui/ModeChains/M33_RoleSelect': createButtonFinder('onClick'),
};

/** Returns the pop-ups that wait for the player, with their paths. The lobby's pages are left out. */
export const getOpenPopUpEntries = (): [path: string, view: MVC.BaseView][] =>
  [...UIManager.views].flatMap(([path, { view }]): [string, MVC.BaseView][] => {
    const isOpen = view instanceof Pop && view.isValid && view.isShowed && view.node.activeInHierarchy;
    return isOpen && view.uiLayer > MVC.eUILayer.Main && !path.includes('M20_PrePare') ? [[path, view]] : [];
  });

/** Whether the fight is over. The player may still revive the hero. */
export const isFightEndOrRevivePopUpOpen = (): boolean =>
  getOpenPopUpEntries().some(([path]) => path === FIGHT_END_VIEW_PATH || path === REVIVE_VIEW_PATH);

/** Returns a point outside all pop-ups. A tap on this point closes pop-ups that have no close button. */
export const getPointOutsidePopUps = (): Point => ({ x: director.screenCenter.x, y: 20 });

/** Returns what the player taps next, or undefined if nothing can be tapped at the moment. */
export function findNextTapTarget(context: PlayerContext): Node | Point | undefined {
  for (const [path, view] of getOpenPopUpEntries().reverse()) {
    const target = (TAP_TARGET_FINDER_BY_VIEW_PATH[path] ?? createButtonFinder('close'))(view, context);
    if (target && touchInput.isTappable(target)) return target;
    if (!target && !TAP_TARGET_FINDER_BY_VIEW_PATH[path]) return getPointOutsidePopUps();
  }
  return undefined;
}
