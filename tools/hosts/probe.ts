import { Button, Camera, director, EditBox, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { M20_PrePare_MenuView } from '#game/module/ModeBackpackHero/lobby/M20_PrePare_MenuView';
import { GuideStep } from '#game/vo/GuideStep';
import { RigidBody } from '#physics';
import { openLevel, pause } from '../bench/openLevel';

/** What the journey asks of the running game, in whose modules this file looks. */

const MACHINE = 1000;

/** From the left and from the top, in shares of the screen. */
export type Place = [x: number, y: number];

function placeOf(node: Node): Place {
  const world = node.worldBox().center;
  const { x, y } = Camera.findCamera(node)?.toScreen(world) ?? world;
  const { width, height } = director.windowSize;
  return [x / width, 1 - y / height];
}

async function until<T>(look: () => T | null | undefined | false): Promise<T> {
  for (;;) {
    const seen = look();
    if (seen) return seen;
    await pause(0.1);
  }
}

export async function hero(): Promise<Place> {
  return placeOf((await until(() => Game.mgr?.mainRole)).node);
}

/** Breaks the fight off; a new player is known there from now on. */
export async function openLobby(): Promise<void> {
  Manager.vo.userVo.guideIndex = GuideStep.End;
  Notifier.send(ListenID.Fight_BackToMain);
  await until(() => director.scene.getComponentInChildren(M20_PrePare_MenuView)?.node.activeInHierarchy);
}

/** Pieces fall into a machine; true when one of them has fallen some way. */
export async function openMachine(): Promise<boolean> {
  await openLevel(Game.Mode.PICKUPBULLETS, MACHINE);
  const bodies = () =>
    director.scene.getComponentsInChildren(RigidBody).filter(({ type }) => type === 'dynamic');
  const [piece] = await until(() => bodies().length > 0 && bodies());
  const { y } = piece.node;
  await until(() => !piece.isValid || piece.node.y < y - 50);
  return true;
}

const CODES = 'ui/setting/ExchangeCodeView';
const textField = () => UIManager.getView(CODES)?.node.getComponentInChildren(EditBox);

/** Opens a view in which the player writes, and tells where. */
export async function openTextField(): Promise<Place> {
  UIManager.Open(CODES);
  const { node } = await until(textField);
  await pause(0.5);
  return placeOf(node);
}

export const written = (): string => textField()?.string ?? '';

export function closeButton(): Place {
  const buttons = UIManager.getView(CODES)!.node.getComponentsInChildren(Button);
  return placeOf(buttons.find(({ clickEvents }) => clickEvents[0]?.handler === 'close')!.node);
}

/** How many percent of the screen's pixels a picture for a share would show. */
export function sharedPart(): number {
  const { canvas } = globalThis as unknown as { canvas: { toTempFilePathSync(part: object): string } };
  const path = canvas.toTempFilePathSync({ x: 0, y: 0, width: 100, height: 100 });
  return Number.parseInt(path.slice('tmp/'.length), 10);
}
