/** A plan's owner and the superior who checks it see the same progress, but for this. */
export const readers = {
  owner: { title: '- 完成情况统计 -', recordsTitle: '明细纪录', reloadsRecords: true, showsEmptyReport: false },
  verifier: { title: '-完成情况统计-', recordsTitle: '明细记录', reloadsRecords: false, showsEmptyReport: true },
}

export type Reader = keyof typeof readers

export const ProgressTab = { visits: 1, prescriptions: 2 } as const
