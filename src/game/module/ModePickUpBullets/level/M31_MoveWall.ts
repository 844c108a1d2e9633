import { component } from '#engine';
import { MovingWall } from '#game/module/miniGames/MovingWall';

@component('M31_MoveWall')
export class M31_MoveWall extends MovingWall {}
