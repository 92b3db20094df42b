/*
 * Turns a row of the applications list into the content of its card and into the screen that it
 * opens. Both start from the audit code, looked up in one table that gives the name, the kind of
 * request, the picture and the extra lines. A code that isn't in the table still gets a card, but
 * no title, and it opens nothing. A new kind of application therefore needs an entry here before
 * it can be opened.
 */
import type { Host } from '@/core/screen/host'
import { detailOf, type RequestKind } from '@/features/requests/kinds'
import { AuditStatus } from '@/features/requests/records'
import { stateOf } from '@/features/requests/states'
import { joined, line, type CardLine } from '../cards/cards'
import type { ApplicationRecord } from '../records'
import { NOT_JOINING } from './applyKinds'

/**
 * Several codes may share a kind: six of them open the screen of `DJKX`.
 */
interface Application {
  /** "申请" follows it. */
  name: string
  /** The kind whose screen shows it. */
  kind: RequestKind
  /**
   * Needed only where the picture goes by another code; otherwise the application's own code is
   * used.
   */
  logo?: string
  lines?: (row: ApplicationRecord) => CardLine[]
}

/**
 * Whatever the label says, the value is `salesManName`; for LSBD that field is shown as the shop
 * to be bound.
 */
const person = (label: string) => (row: ApplicationRecord) => [line(`${label}：`, row.salesManName)]
const promoter = person('推广经理')
const applicant = person('申请人')

/**
 * `Partial` makes each lookup possibly undefined, so the compiler insists that unlisted codes are
 * dealt with. YWYTK takes its label from the row: with the post 片区经理 it reads "片区经理：李".
 */
const applications: Partial<Record<string, Application>> = {
  KHZC: { name: '新客户注册', kind: 'KHZC', lines: promoter },
  XSKHZC: { name: '新客户注册', kind: 'KHZC', logo: 'KHZC', lines: promoter },
  MDZY: { name: '门店转移', kind: 'MDZY', lines: promoter },
  TCKH: { name: '统筹客户', kind: 'TCKH', lines: row => [line('申请客户：', row.customerNames, 'short')] },
  LSBD: { name: '连锁门店绑定', kind: 'LSBD', lines: person('绑定门店') },
  SYBD: { name: '商业绑定', kind: 'SYBD', lines: row => [line('绑定门店：', row.customerNames)] },
  MDZBJRZXZ: { name: '暂不加入专销组', kind: 'MDZBJRZXZ', lines: row => [line('客户名称：', row.customerNames), ...promoter(row)] },

  GBZH: { name: '业务员关闭账号', kind: 'GBZH', lines: promoter },
  XHBD: { name: '消化经理绑定', kind: 'XHBD', lines: person('消化经理') },
  XHJB: { name: '消化经理解绑', kind: 'XHJB' },
  YHZLGBZH: { name: '医护助理关闭账号', kind: 'YHZLGBZH', lines: person('医护助理') },
  YHZLZZ: { name: '医护转正', kind: 'YHZLZZ', lines: applicant },
  YHZLBD: { name: '医护助理绑定客户', kind: 'YHZLBD', lines: applicant },
  YHZLJB: { name: '医护助理解绑客户', kind: 'YHZLJB', lines: applicant },
  YWYTK: { name: '业务员申请退款', kind: 'YWYTK', lines: row => person(row.salesManPostName ?? '')(row) },

  KTDJKX: { name: '开通区域专销', kind: 'DJKX', lines: applicant },
  JCDJKX: { name: '解除区域专销', kind: 'DJKX', lines: applicant },
  PKTDJKX: { name: '开通区域专销', kind: 'DJKX', logo: 'KTDJKX' },
  PJCDJKX: { name: '解除区域专销', kind: 'DJKX', logo: 'JCDJKX' },
  XZSPDJKX: { name: '新增商品区域专销权', kind: 'DJKX', lines: applicant },
  XZKHDJKX: { name: '新增客户区域专销权', kind: 'DJKX', logo: 'KHZC', lines: applicant },
  JXSYH: {
    name: '经销商优惠',
    kind: 'JXSYH',
    lines: row => [line('业务员：', joined(row.salesManName, row.departmentFullName)), line('门店名称：', row.customerNames), line('申请订单：', row.orderNo)],
  },
}

/** The back office's requests name no post. */
function stateOfApplication({ auditCode, auditStatus, currentPostName }: ApplicationRecord) {
  // Any state that is neither pending nor passed is worded as failed, so 4 gives 审核失败 as 3 does.
  if (auditStatus !== AuditStatus.pending) return stateOf(auditStatus === AuditStatus.passed ? auditStatus : AuditStatus.failed)
  const { text, tone } = stateOf(auditStatus)
  // For a row at 省区经理 the tag reads 省区经理审核中; without a post only 审核中 is left.
  return { text: ['MDZBJRZXZ', 'YWYTK'].includes(auditCode) ? text : (currentPostName ?? '') + text, tone }
}

/** If the app doesn't know the code, the card shows only state and time. The main app shows the time of the last change. */
export function applicationCardOf(row: ApplicationRecord, app: Host['app']) {
  const { auditCode, auditStatus, createTime, updateTime, remark } = row
  const application = applications[auditCode]
  const notJoining = auditCode === 'MDZBJRZXZ'
  const { text: tag, tone } = stateOfApplication(row)
  // `NOT_JOINING` brings its own title, so that card reads 注册门店 and not 暂不加入专销组申请. The reason
  // appears only for `AuditStatus.failed` itself: a row in state 4 has the failed tag but no such
  // line.
  return {
    ...(notJoining ? NOT_JOINING : { title: application && `${application.name}申请` }),
    logo: application?.logo ?? auditCode,
    tag,
    tone,
    lines: [
      ...(application?.lines?.(row) ?? []),
      line(auditCode === 'JXSYH' ? '提交时间：' : '申请时间：', app === 'main' ? updateTime : createTime),
      ...(auditStatus === AuditStatus.failed ? [line(notJoining ? '驳回原因：' : '失败原因：', remark, 'shortBad')] : []),
    ],
  }
}

/** An application opens by its own id, whichever others the server sends. */
export function applicationDetailOf({ auditCode, id, orderId, auditStatus, remark }: ApplicationRecord) {
  // An unlisted code has no kind, so the result is undefined and callers must be ready to open
  // nothing.
  const kind = applications[auditCode]?.kind
  return kind && detailOf(kind, { id, orderId, auditStatus, auditRemark: remark }, { approvaled: true, isApplication: true })
}
