/** An RGBA colour. All channels range from 0 to 255. */
export class Color {
  static readonly WHITE: Readonly<Color> = Object.freeze(new Color());
  static readonly BLACK: Readonly<Color> = Object.freeze(new Color(0, 0, 0));

  r: number;
  g: number;
  b: number;
  a: number;

  constructor(r = 255, g = 255, b = 255, a = 255) {
    this.r = r;
    this.g = g;
    this.b = b;
    this.a = a;
  }

  /** Parses a colour such as "#ff8800" or, with an alpha channel, "#ff8800cc". The "#" is optional. */
  static fromHex(text: string): Color {
    const digits = text.replace('#', '');
    if (!/^([0-9a-f]{6}|[0-9a-f]{8})$/i.test(digits)) throw new Error(`Not a colour: "${text}"`);
    const channel = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16);
    return new Color(channel(0), channel(1), channel(2), digits.length === 8 ? channel(3) : 255);
  }

  /** Returns "#rrggbb", or "#rrggbbaa" if the colour isn't opaque. */
  toHex(): string {
    const channels = this.a === 255 ? [this.r, this.g, this.b] : [this.r, this.g, this.b, this.a];
    return `#${channels.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
  }

  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a);
  }

  /** Returns a colour with the saturation changed by `delta` percentage points. Hue and brightness stay the same. */
  adjustSaturation(delta: number): Color {
    const { r, g, b } = this;
    const value = Math.max(r, g, b);
    const spread = value - Math.min(r, g, b);
    if (value === 0) return this.clone();
    const saturation = spread / value;
    const newSaturation = Math.min(1, Math.max(0, saturation + delta / 100));
    // Grey has no hue, so treat it as red.
    const depth = (channel: number, isRed: boolean) =>
      spread > 0 ? (value - channel) / spread : isRed ? 0 : 1;
    const adjusted = (channel: number, isRed = false) => value * (1 - newSaturation * depth(channel, isRed));
    return new Color(adjusted(r, true), adjusted(g), adjusted(b), this.a);
  }
}
