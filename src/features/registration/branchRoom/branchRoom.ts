import type { Check } from '@/core/feedback/checks'
import type { Place } from '@/core/phone/map'
import { wholeAreaName, type Area } from '@/core/values/areas'
import { FileSource } from '@/features/qualifications/file/loadFile'
import type { Account } from '../account/endpoints'

/** What is entered for a branch room. In the lists of pictures, an empty place is an empty text. */
export interface BranchRoomInfo {
  customerName: string
  area?: Area
  address: string
  position?: Place
  licence: string[]
  /** The purchaser's: portrait side, emblem side. */
  idCard: string[]
  attorney: string[]
}

export const emptyBranchRoom = (): BranchRoomInfo => ({ customerName: '', address: '', licence: [], idCard: [], attorney: [] })

const checkMustWrite = (places: string[]) => places.filter(Boolean)

export const branchRoomChecks = (room: BranchRoomInfo): Check[] => [
  [room.customerName.trim(), '请填写机构名称'],
  [room.area, '请选择收货地址信息'],
  [room.address, '请填写收货地址详细信息'],
  [checkMustWrite(room.licence).length, '请上传医疗机构执业许可证'],
  [checkMustWrite(room.idCard).length === 2, '请上传身份证正反面'],
  [checkMustWrite(room.attorney).length, '请上传委托书'],
]

export const applicationOf = (room: BranchRoomInfo, MainRoomId: string, account: Account) => ({
  Info: {
    customerName: room.customerName,
    ReceivingAreaName: room.area && wholeAreaName(room.area),
    ReceivingAreaId: room.area?.id,
    AreaId: room.area?.id,
    receivingInfo: { address: room.address },
    MainRoomId,
    phone: account.accountName,
    contact: account.contactsName,
    longitude: room.position?.longitude ?? 0,
    latitude: room.position?.latitude ?? 0,
  },
  yljgxkzNo: { ImgList: checkMustWrite(room.licence) },
  LegalPerson: { ImgList: checkMustWrite(room.idCard) },
  NoLegalPerson: { ImgList: checkMustWrite(room.attorney) },
})
export type BranchRoomApplication = ReturnType<typeof applicationOf>

/** Which of a main store's papers are completed: those handed in only where none were ever passed. */
export const papersTypeOf = (state?: { isFirstAuthStatus: boolean; isSubmitAudit: boolean } | null) =>
  state?.isSubmitAudit && !state.isFirstAuthStatus ? FileSource.submitted : FileSource.accepted
