/** Base class of plain objects that have a `setAttribute` method, like nodes and components. */
export class CompBase {
  setAttribute(fields: Record<string, unknown>): this {
    return Object.assign(this, fields);
  }
}
