/** The names of the conditions that are true, in the order of the table. */
export const whichHold = <Name extends string>(conditions: Partial<Record<Name, unknown>>) =>
  (Object.keys(conditions) as Name[]).filter(name => conditions[name])
