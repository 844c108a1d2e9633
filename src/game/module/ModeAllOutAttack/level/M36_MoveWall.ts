import { component } from '#engine';
import { MovingWall } from '#game/module/miniGames/MovingWall';

@component('M36_MoveWall')
export class M36_MoveWall extends MovingWall {}
