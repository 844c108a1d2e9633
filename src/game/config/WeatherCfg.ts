import { TConfig } from './TConfig';

/** A type of weather in a fight. */
export interface WeatherRow {
  id: number;
  weather: string;
  desc: string;
  icon: string;
  /** Paths of two images, relative to `img/map/`. */
  mask?: string;
  scene: string;
  buff: number[];
  skill?: number[];
  /** Path relative to `bones/weather/`. */
  sfx?: string;
  particle?: string;
}

export class WeatherCfgReader extends TConfig<WeatherRow> {
  constructor() {
    super('Weather');
  }
}
