import { tables } from './tables';
import { install, World } from './World';

/** In a page: puts the stand-in for a build's host around the game, and gives what it looks at. */
export function standIn(platform: string, about: Partial<World> = {}): World {
  const table = tables.find((each) => each.platform === platform);
  if (!table) throw new Error(`There is no stand-in for ${platform}`);
  const world = Object.assign(new World(), about);
  install(table, world);
  return Object.assign(world, { deliver: table.deliver });
}
