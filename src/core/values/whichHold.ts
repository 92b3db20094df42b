/** Of a table of conditions, the names of those that hold, in the table's order. */
export const whichHold = <Name extends string>(conditions: Partial<Record<Name, unknown>>) =>
  (Object.keys(conditions) as Name[]).filter(name => conditions[name])
