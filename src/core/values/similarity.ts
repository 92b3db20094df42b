/** How many characters must be added, removed or replaced to turn one text into the other. */
export function strSimilarity2Number(first: string, second: string): number {
  // The distances from what has been read of the first text to each beginning of the second.
  let above = Array.from({ length: second.length + 1 }, (_, length) => length)
  for (let down = 0; down < first.length; down++) {
    const row = [down + 1]
    for (let along = 0; along < second.length; along++) {
      row.push(Math.min(row[along]! + 1, above[along + 1]! + 1, above[along]! + Number(first[down] !== second[along])))
    }
    above = row
  }
  return above.at(-1)!
}
