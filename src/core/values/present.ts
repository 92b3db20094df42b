/** Those that are there, for lists whose members each have a condition: `present(name, isNew && '新品')`. */
export const present = <T>(...all: (T | false | null | undefined | '' | 0)[]) => all.filter((one): one is T => !!one)
