/** How much of a video was watched: how many times, and how far the present time has come, in seconds. */
export function playStatistics(rounds: number, duration: number, position: number) {
  const isKnown = duration > 0
  const seen = isKnown ? (rounds - 1) * duration + position : 0
  const percent = (part: number) => `${(isKnown ? part * 100 : 0).toFixed(2)}%`
  return {
    durationtime: seen,
    playRatio: percent(seen / (rounds * duration)),
    currentPlayRatio: isKnown && rounds > 1 ? '100%' : percent(position / duration),
    clickNum: rounds,
  }
}
