import { component } from '#engine';
import { MonsterTidal } from './MonsterTidal';

/** A lane monster with a life bar. */
@component('MonsterTidalBoss')
export class MonsterTidalBoss extends MonsterTidal {}
