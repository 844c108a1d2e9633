import type { RigidBody } from '#physics';

/** Where each pipe sends whoever enters it, and what gravity does to him from then on. */
const PIPES: Record<string, { x: number; y: number; gravityScale?: number }> = {
  pipe_h_b: { x: 0, y: -1, gravityScale: 4 },
  pipe_h_t: { x: 0, y: 1, gravityScale: -4 },
  pipe_v_l: { x: -1, y: 0 },
  pipe_v_r: { x: 1, y: 0 },
};

export const PIPE_END = 'pipe_end';

/** True when the node of this name is a pipe's entry, which pushes the body its way. */
export function enterPipe(name: string, body: RigidBody, power: number): boolean {
  const pipe = PIPES[name];
  if (!pipe) return false;
  body.gravityScale = pipe.gravityScale ?? body.gravityScale;
  body.linearVelocity.setVal(pipe.x * power, pipe.y * power);
  return true;
}
