import { host, type Node } from '#engine';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { M31_MoveWall } from '#game/module/ModePickUpBullets/level/M31_MoveWall';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import type { LevelPlayer } from './playLevel';

/** No thumb keeps quite still. */
const TREMBLE = 24;
/** Pixels a second squared, by the scale of a piece's gravity. */
const GRAVITY = 320;
const FALLING = 2.5;
/** Seconds by which a thumb lags behind the eye. */
const LAG = 0.075;

const begin = (world: LevelWorld) => (world as PickUpWorld).joytPos.x;
const count = (world: LevelWorld) => (world as PickUpWorld)._botEffectNode.children.length;
const withTremble = (x: number) => x + TREMBLE * (host.random() - 0.5);

let seen: { gate: Node; x: number; at: number } | null = null;

/** Follows the gate that sweeps. */
export const careful: LevelPlayer = {
  steer(world) {
    const { _topEffectNode, joytPos, mapSettingComp } = world as PickUpWorld;
    const gate = _topEffectNode.getComponentInChildren(M31_MoveWall)!.node;
    const { isUseMPUBGoodsBullets2: rises, MPUBGoodsBullets2GravityScale: rising } = mapSettingComp!;
    const pull = GRAVITY * Math.abs(rises ? rising : FALLING);
    const flight = Math.sqrt((2 * Math.abs(gate.y - joytPos.y)) / pull);
    const { x } = gate;
    const at = world.gameTime;
    const speed = seen?.gate === gate && at > seen.at ? (x - seen.x) / (at - seen.at) : 0;
    seen = { gate, x, at };
    const { hand_left_x: left, hand_right_x: right } = mapSettingComp!;
    return GameUtil.clampf(withTremble(x + (flight + LAG) * speed), left, right);
  },
  begin,
  count,
};
