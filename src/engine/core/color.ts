/** Channels 0..255. */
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

  /** From "#rrggbb" or "#rrggbbaa", with or without the "#". */
  static hex(text: string): Color {
    const digits = text.replace('#', '');
    if (!/^([0-9a-f]{6}|[0-9a-f]{8})$/i.test(digits)) throw new Error(`Not a colour: "${text}"`);
    const channel = (index: number) => Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16);
    return new Color(channel(0), channel(1), channel(2), digits.length === 8 ? channel(3) : 255);
  }

  /** "#rrggbb", or "#rrggbbaa" when it is not opaque. */
  toHex(): string {
    const channels = this.a === 255 ? [this.r, this.g, this.b] : [this.r, this.g, this.b, this.a];
    return `#${channels.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
  }

  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a);
  }

  equals(c: Color): boolean {
    return this.r === c.r && this.g === c.g && this.b === c.b && this.a === c.a;
  }

  set(c: Color): this {
    this.r = c.r;
    this.g = c.g;
    this.b = c.b;
    this.a = c.a;
    return this;
  }

  /** The same hue and brightness with `delta` more saturation, on a scale of 0..100. */
  adjustSaturation(delta: number): Color {
    const { r, g, b } = this;
    const value = Math.max(r, g, b);
    const spread = value - Math.min(r, g, b);
    if (value === 0) return this.clone();
    const saturation = spread / value;
    const wanted = Math.min(1, Math.max(0, saturation + delta / 100));
    // A grey has no hue of its own and counts as red.
    const depth = (channel: number, isRed: boolean) =>
      spread > 0 ? (value - channel) / spread : isRed ? 0 : 1;
    const shade = (channel: number, isRed = false) => value * (1 - wanted * depth(channel, isRed));
    return new Color(shade(r, true), shade(g), shade(b), this.a);
  }
}
