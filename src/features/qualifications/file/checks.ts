/*
 * Finds what an edited file lacks, as the text to show. `asked` decides which parts of a
 * certificate are wanted, `checkMust` compares them with its entry, and `faultOf` puts these
 * results in a fixed order with the open questions, the check for a change and the purchaser's
 * data.
 */
import { looksLikeIdCard } from '@/core/values/idCards'
import { isEqual } from '@/core/values/isEqual'
import { asked, companyPapers, isChainStore, isClinic, isDrugstore, isHealthStation, kinds } from './kinds'
import { CertificateKind, type CustomerFile } from './records'

/** What a certificate still lacks, as the salesman is told it. */
function checkMust(kind: CertificateKind, file: CustomerFile): string | undefined {
  const { name, no, time, imgList } = file.zzInfos[kind]
  // Pictures are looked at before number and validity, and the first gap ends the search. Without
  // a GSP certificate its statement is asked for, and then neither number nor validity.
  const wanted = asked(kind, file)
  if (wanted.pictures && !imgList.length) return `请上传${name}${wanted.isStatement ? '证明' : companyPapers.includes(kind) ? '' : '照片'}`
  if (wanted.no && !no) return `请填写${name}编号`
  if (wanted.time && !time) return `请填写${name}有效期`
}

/**
 * It doesn't consult `kinds[kind].checked`: an optional certificate whose flag is off counts as
 * complete because nothing is wanted of it.
 */
export const isComplete = (kind: CertificateKind, file: CustomerFile) => !checkMust(kind, file)

/** The purchaser's pictures in their places, empty where one is missing: a delegate has a third. */
export const purchaserUrls = ({ personZzInfo, stateCenter }: CustomerFile) =>
  (stateCenter.isLegalPerson ? [1, 2] : [1, 2, 3]).map(type => personZzInfo.imgList.find(picture => picture.type === type)?.url ?? '')

export const isPurchaserComplete = (file: CustomerFile) => [file.personZzInfo.personName, file.personZzInfo.idCode, ...purchaserUrls(file)].every(Boolean)

interface Circumstances {
  /** The file as it was loaded. */
  loaded: CustomerFile
  /** It has been passed before; its basic information can't be changed any more. */
  isAuthed: boolean
}

/**
 * A text is a fault, false or undefined a pass, so a condition can be joined to its text with
 * `&&`.
 */
type Check = (file: CustomerFile, given: Circumstances) => string | false | undefined

/**
 * `JSON.stringify` drops an undefined property, which leaves `info` to be compared by `isEqual`.
 * The order of keys and pictures counts in this text.
 */
const papersOf = (file: CustomerFile) => JSON.stringify({ ...file, info: undefined })
const { business, gsp, secondApparatus, institution, apparatus, drug, food } = CertificateKind

/**
 * The order decides which fault is told. `faultOf` runs each check before it takes the first text,
 * so a check must cope with a file that an earlier one already faults. Null means unanswered and
 * false is an answer: the GSP question waits until `isTwoInOne` is false.
 */
const checks: Check[] = [
  file => isHealthStation(file) && file.stateCenter.hasBusinessLincense === null && '请选择是否有营业执照',
  file => isDrugstore(file) && file.stateCenter.isTwoInOne === null && '请选择药品经营许可证类型',
  file => isDrugstore(file) && file.stateCenter.isTwoInOne === false && file.stateCenter.hasGSP === null && '请选择是否有GSP证书',
  file => isDrugstore(file) && file.stateCenter.hasSecondApparatus === null && '请选择是否有第二类医疗器械经营备案凭证',
  file => file.stateCenter.isHasFood === null && '请选择是否有食品证',
  file => file.stateCenter.isLegalPerson === null && '请选择采购人员是否法人或负责人',
  (file, { loaded }) => isEqual(file.info, loaded.info) && papersOf(file) === papersOf(loaded) && '请修改信息后提交',
  file => isClinic(file) && !file.info.businessNature && '请选择经营性质',
  (file, { isAuthed }) => !isAuthed && isChainStore(file) && !file.info.franchiseNature && '请选择连锁性质',
  ...[business, gsp, secondApparatus, institution, apparatus, drug, food, ...companyPapers].map(
    (kind): Check => file => kinds[kind].checked(file) && checkMust(kind, file),
  ),
  file => !purchaserUrls(file).every(Boolean) && '请上传完整的采购人员信息',
  file => !file.personZzInfo.personName && '请填写采购人员姓名',
  file => !looksLikeIdCard(file.personZzInfo.idCode) && '请填写正确的采购人员身份证号',
]

/** The first thing that keeps the file from being sent. */
export const faultOf = (file: CustomerFile, given: Circumstances) => checks.map(check => check(file, given)).find(Boolean) || undefined
