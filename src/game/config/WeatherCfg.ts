import { TConfig } from './TConfig';

/** A type of weather in a fight. No mode uses it yet. */
export interface WeatherRow {
  id: number;
  weather: string;
  desc: string;
  icon: string;
  /** Path of the image that is drawn on top of the fight, relative to `img/map/`. */
  mask?: string;
  /** Path of the ground image, relative to `img/map/`. */
  scene: string;
  buff: number[];
  skill?: number[];
  /** Path of a skeleton, relative to `bones/weather/`. */
  sfx?: string;
  particle?: string;
}

export class WeatherCfgReader extends TConfig<WeatherRow> {
  constructor() {
    super('Weather');
  }
}
