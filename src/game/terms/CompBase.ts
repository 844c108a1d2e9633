/** A plain object whose fields can be set from a record, as in nodes and components. */
export class CompBase {
  setAttribute(fields: Record<string, unknown>): this {
    return Object.assign(this, fields);
  }
}
