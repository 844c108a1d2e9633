import { type Node, platform } from '#engine';
import type { PickUpBulletsWorld } from '#game/module/ModePickUpBullets/game/PickUpBulletsWorld';
import { M31_MoveWall } from '#game/module/ModePickUpBullets/level/M31_MoveWall';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import type { LevelPlayer } from './playLevel';

/** Width of the range in which the player's thumb trembles. */
const THUMB_JITTER_RANGE = 24;
/** Acceleration in pixels per second squared for a gravity scale of 1. */
const GRAVITY = 320;
/** Gravity scale of a falling bullet. */
const FALLING_BULLET_GRAVITY_SCALE = 2.5;
/** Reaction time of the player's thumb in seconds. */
const THUMB_LAG_SECONDS = 0.075;

const getInitialHeroX = (world: LevelWorld) => (world as PickUpBulletsWorld).joytPos.x;
const countFallingBullets = (world: LevelWorld) =>
  (world as PickUpBulletsWorld)._botEffectNode.children.length;
const addThumbJitter = (x: number) => x + THUMB_JITTER_RANGE * (platform.random() - 0.5);

let lastSighting: { gate: Node; x: number; at: number } | null = null;

/** Moves the hero to where the moving gate will be when his bullets reach it. */
export const carefulPlayer: LevelPlayer = {
  makeMove(world) {
    const { _topEffectNode, joytPos, mapSettingComp } = world as PickUpBulletsWorld;
    const gate = _topEffectNode.getComponentInChildren(M31_MoveWall)!.node;
    const { isUseMPUBGoodsBullets2: isRising, MPUBGoodsBullets2GravityScale: risingGravityScale } =
      mapSettingComp!;
    const acceleration = GRAVITY * Math.abs(isRising ? risingGravityScale : FALLING_BULLET_GRAVITY_SCALE);
    const flightSeconds = Math.sqrt((2 * Math.abs(gate.y - joytPos.y)) / acceleration);
    const { x } = gate;
    const time = world.gameTime;
    const speed =
      lastSighting?.gate === gate && time > lastSighting.at
        ? (x - lastSighting.x) / (time - lastSighting.at)
        : 0;
    lastSighting = { gate, x, at: time };
    const { hand_left_x: left, hand_right_x: right } = mapSettingComp!;
    return GameUtil.clampf(addThumbJitter(x + (flightSeconds + THUMB_LAG_SECONDS) * speed), left, right);
  },
  getInitialHeroX,
  countObjectsOnField: countFallingBullets,
};
