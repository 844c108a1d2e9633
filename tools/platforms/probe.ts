import { Button, Camera, director, EditBox, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { M20_PrePare_MenuView } from '#game/module/lobby/M20_PrePare_MenuView';
import { GuideStep } from '#game/vo/GuideStep';
import { RigidBody } from '#physics';
import { openLevel, pause } from '../bench/openLevel';

/** `testGameOnPhone` calls these functions inside the running game, so they can use the game's own modules. */

const BULLET_RAIN_LEVEL_ID = 1000;

/** Distances from the left and from the top, as fractions of the screen. */
export type ScreenPosition = [x: number, y: number];

function getScreenPosition(node: Node): ScreenPosition {
  const worldPosition = node.getWorldBounds().center;
  const { x, y } = Camera.findCameraShowing(node)?.toScreen(worldPosition) ?? worldPosition;
  const { width, height } = director.windowSize;
  return [x / width, 1 - y / height];
}

async function waitUntil<T>(find: () => T | null | undefined | false): Promise<T> {
  for (;;) {
    const found = find();
    if (found) return found;
    await pause(0.1);
  }
}

export async function waitForHeroPosition(): Promise<ScreenPosition> {
  return getScreenPosition((await waitUntil(() => Game.mgr?.mainRole)).node);
}

/** Ends the tutorial and the fight, and waits for the lobby. */
export async function openLobby(): Promise<void> {
  Manager.vo.userVo.guideIndex = GuideStep.End;
  Notifier.send(ListenID.Fight_BackToMain);
  await waitUntil(() => director.scene.getComponentInChildren(M20_PrePare_MenuView)?.node.activeInHierarchy);
}

/**
 * Opens a Bullet Rain level, in which bullets with rigid bodies fall through a machine of springs and pipes. Returns
 * true once one of the bullets has started to fall.
 */
export async function openBulletRainLevel(): Promise<boolean> {
  await openLevel(Game.Mode.PICKUPBULLETS, BULLET_RAIN_LEVEL_ID);
  const findDynamicBodies = () =>
    director.scene.getComponentsInChildren(RigidBody).filter(({ type }) => type === 'dynamic');
  const [bullet] = await waitUntil(() => findDynamicBodies().length > 0 && findDynamicBodies());
  const { y } = bullet.node;
  await waitUntil(() => !bullet.isValid || bullet.node.y < y - 50);
  return true;
}

const EXCHANGE_CODE_VIEW_PATH = 'ui/setting/ExchangeCodeView';
const findExchangeCodeField = () =>
  UIManager.getView(EXCHANGE_CODE_VIEW_PATH)?.node.getComponentInChildren(EditBox);

/** Opens a view with a text field and returns the field's position. */
export async function openViewWithTextField(): Promise<ScreenPosition> {
  UIManager.Open(EXCHANGE_CODE_VIEW_PATH);
  const { node } = await waitUntil(findExchangeCodeField);
  // Pop-ups that open by themselves during a fight ignore touches at first.
  await pause(1.5);
  return getScreenPosition(node);
}

export const getTypedText = (): string => findExchangeCodeField()?.string ?? '';

export function getCloseButtonPosition(): ScreenPosition {
  const buttons = UIManager.getView(EXCHANGE_CODE_VIEW_PATH)!.node.getComponentsInChildren(Button);
  return getScreenPosition(buttons.find(({ clickEvents }) => clickEvents[0]?.handler === 'close')!.node);
}

/**
 * Takes a screenshot in the same way as the game does when the player shares it. Returns the percentage of pixels that
 * aren't black.
 */
export function getNonBlackPixelPercent(): number {
  const { canvas } = globalThis as unknown as { canvas: { toTempFilePathSync(part: object): string } };
  const path = canvas.toTempFilePathSync({ x: 0, y: 0, width: 100, height: 100 });
  return Number.parseInt(path.slice('tmp/'.length), 10);
}
