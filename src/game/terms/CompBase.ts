/** A plain object whose fields can be set from a record, as nodes and components can. */
export class CompBase {
  setAttribute(fields: Record<string, unknown>): this {
    return Object.assign(this, fields);
  }
}
