import type { RigidBody } from '#physics';

/**
 * The direction in which each pipe moves a body, keyed by the name of the pipe's node. Some pipes also change the
 * gravity scale of the body.
 */
const PIPE_DIRECTIONS: Record<string, { x: number; y: number; gravityScale?: number }> = {
  pipe_h_b: { x: 0, y: -1, gravityScale: 4 },
  pipe_h_t: { x: 0, y: 1, gravityScale: -4 },
  pipe_v_l: { x: -1, y: 0 },
  pipe_v_r: { x: 1, y: 0 },
};

export const PIPE_END_NODE_NAME = 'pipe_end';

/** Sends the body through a pipe if the node with this name is a pipe. Returns false if it isn't. */
export function sendThroughPipe(name: string, body: RigidBody, power: number): boolean {
  const pipe = PIPE_DIRECTIONS[name];
  if (!pipe) return false;
  body.gravityScale = pipe.gravityScale ?? body.gravityScale;
  body.linearVelocity.setVal(pipe.x * power, pipe.y * power);
  return true;
}
