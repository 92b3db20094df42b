/*
 * Decides whether a store's form can go on and what is still wrong with it. offersNext is the
 * light test for showing the next step, while storeChecks lists the full conditions with their
 * complaints. Both branch on the kind of store, and neither changes the form.
 */
import type { Check } from '@/core/feedback/checks'
import { BusinessNature } from '@/core/values/businessNature'
import { CustomerType } from '@/features/customers/records'
import { DeviceCertificate, drugKinds, isClinicKind, isDrugKind, type StoreFormInfo, type StoreSetting } from './storeForm'

export const SHORTEST_NAME = 4
export const WRONG_NAME = '客户名称有误，请检查'

/**
 * Why a drug licence number can't be registered: it belongs to one of the blocked kinds. Its letter stands first, or after
 * the character of the province.
 */
export function validateMedicalNo(number: string, blockedKinds: readonly number[]): string | undefined {
  // Without a match the letter is undefined, which equals no kind's letter, so an empty or oddly
  // written number is never blocked here.
  const letter = /^[\u4e00-\u9fa5]?([a-z])/i.exec(number)?.[1]?.toUpperCase()
  // Blocked kinds that trade no drugs, such as 64, have no entry in drugKinds and are skipped.
  const kind = blockedKinds.map(type => drugKinds[type]).find(kind => kind && kind.letter === letter)
  return kind && `【${kind.name}类客户】暂不允许注册`
}

/** Whether the form has come far enough for "下一步". */
export function offersNext(info: StoreFormInfo): boolean {
  if (!isDrugKind(info.customerType)) return isClinicKind(info.customerType) && !!info.receivingAddress
  const device = info.customerSecondApparatusType
  // An empty scope list means that none apply and needs no number; an absent one is still
  // unanswered. The other certificate codes, 1 and 3, are enough by themselves.
  return device === DeviceCertificate.held ? !!info.secondApparatusNo || info.deviceScopes?.length === 0 : !!device
}

/** In the order in which the user hears of them. */
export function storeChecks(info: StoreFormInfo, { franchiseNature, position }: StoreSetting, blockedKinds: readonly number[]): Check[] {
  const isDrug = isDrugKind(info.customerType)
  const hasDevices = info.customerSecondApparatusType === DeviceCertificate.held
  const isNonProfit = info.businessNature === BusinessNature.nonProfit
  const blocked = validateMedicalNo(info.pharmaceuticalTradingNo, blockedKinds)
  // Each pair holds what must be truthy, then the complaint if it isn't. The order matters: a held
  // certificate with an empty number already fails the first pair, as '' lacks 备. Scopes are only
  // tested for being there, so [] passes. A coordinate of 0 counts as no position.
  return [
    [!hasDevices || info.secondApparatusNo.includes('备'), '二类医疗器械备案凭证号有误，请检查'],
    [isDrug || info.medicalEstablishmentNo, '请填写医疗机构许可证证号'],
    [isDrug || info.medicalEstablishmentUrls.length, '请上传医疗机构许可证件照'],
    [info.customerName.length >= SHORTEST_NAME, WRONG_NAME],
    [info.isHasChineseMedicineDrink !== undefined, '请选择是否有中医诊疗科目'],
    [info.receivingAddress, '收货地址不能为空'],
    [info.customerType !== CustomerType.连锁药店 || franchiseNature, '请选择连锁性质'],
    [isNonProfit || info.businessLicenseNo, '营业执照号不能为空'],
    [isNonProfit || info.businessLicenseUrls.length, '请上传营业执照证件'],
    [!isDrug || info.customerSecondApparatusType, '请选择二类医疗器械'],
    [!hasDevices || info.deviceScopes, '请选择二类器械经营范围'],
    [info.isHasFood !== undefined, '请选择是否经营食品'],
    [!isDrug || info.pharmaceuticalTradingNo, '请填写药品经营许可证'],
    [!blocked, blocked ?? ''],
    [!isDrug || info.pharmaceuticalTradingUrls.length, '请上传药品经营许可证件照'],
    [!info.isHasFood || info.foodBusinessLincenseNo, '请填写食品经营证号'],
    [info.receivingArea && position?.longitude && position.latitude, '定位失败'],
  ]
}
