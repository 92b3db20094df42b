/*
 * Keeps the patients screened on patrols, their tests and card bindings, and the daily report of
 * each reported patrol. Patients belong to a plan by `planId`, and the counts of a patrol are
 * taken from them. The seeds build on one another: patients need the plans, and the reports need
 * the patients.
 */
import { longId, records } from '../records'
import { daysAgo, now } from '../times'
import { dayOf, plans, SignStatus, type Plan } from './plans'
import { TaskType } from './tasks'

/**
 * The `inspectResult` that earns a patient a card; the seeds give 2 to the others.
 */
export const POSITIVE = 1

/**
 * Ids follow the order of the words, from 101 to 108, so a new symptom belongs at the end.
 */
export const symptoms = '胃痛 胃胀 反酸 烧心 嗳气 恶心 口臭 食欲不振'.split(' ').map((symptomName, place) => ({ symptomId: String(101 + place), symptomName }))

export interface Test {
  id: string
  checkoutEquipment: number
  ph: number
  inspectResult: number
  diagnosticResult: string
  createTime: string
}

export interface Binding {
  card: string
  medicineImageUrl: string[]
  paymentImageUrl: string[]
  bindTime: string
}

/** Somebody who was screened on a patrol. The first of his tests is that screening, the others are rechecks. */
export interface Patient {
  planId: string
  patientName: string
  gender: number
  age: number
  phone: string
  symptomIds: string[]
  tests: Test[]
  /** A positive patient has one, bound or not. */
  cardId?: string
  binding?: Binding
}

export interface DailyReport {
  patientCount: number
  positiveCount: number
  bindReCheckCardCount: number
  consumableCount: number
  imageUrl: string[]
  remark: string
}

/**
 * Seeded tests take 1 to 16 and the recheck 100; those made by `newTest` start at 1001.
 */
export const testId = (number: number) => longId(68, number)
export const cardId = (number: number) => longId(69, number)

const patrolsIn = (status: number) => plans.current.filter(plan => plan.taskType === TaskType.patrol && plan.status === status)
const names = '陈建华 林秀英 黄志强 吴美玲 郑国平 孙桂兰 马文斌 朱丽娟 胡永康 郭春燕 何德明 罗玉梅 梁海峰 谢小红 韩立新 唐晓芸'.split(' ')
const BOUND = 12

/** The first twelve hold a card, and the first of them has had a recheck. Of the four at the patrol that awaits its report, two are positive. */
function seeded(patientName: string, place: number): Patient {
  // Places 0 to 10 go to the first reported patrol, place 11 to the second and 12 to 15 to the
  // first signed-out one. The seeded plans must include all three.
  const plan = place < BOUND ? patrolsIn(SignStatus.reported)[place < 11 ? 0 : 1]! : patrolsIn(SignStatus.signedOut)[0]!
  // Places 0 to 13 are positive: the twelve with a bound card and two whose card is still to be
  // bound.
  const [number, isPositive, age] = [place + 1, place < BOUND + 2, 38 + place * 2]
  // The minutes run from 10 to 55 for the sixteen names. An eighteenth name would get 61, which is
  // no time.
  const time = `${dayOf(plan)} 10:${10 + place * 3}:00`
  const first = {
    id: testId(number), checkoutEquipment: 1 + (place % 2), ph: isPositive ? 120 + place * 17 : 20 + place, inspectResult: isPositive ? POSITIVE : 2,
    diagnosticResult: '反酸、烧心、规律性疼痛', createTime: time,
  }
  const recheck = { ...first, id: testId(100), ph: 42, inspectResult: 2, diagnosticResult: '症状明显缓解', createTime: daysAgo(1) }
  // The year of birth is worked out from the current year, so that the card agrees with the age
  // whenever the seeds are made.
  const card = `330106${new Date().getFullYear() - age}0512${1_000 + number}`
  return {
    planId: plan.id, patientName, gender: 1 + (place % 2), age, phone: `137${String(5_000 + number).padStart(8, '0')}`,
    symptomIds: symptoms.slice(place % 4, (place % 4) + 2).map(({ symptomId }) => symptomId),
    tests: place ? [first] : [first, recheck],
    cardId: isPositive ? cardId(number) : undefined,
    binding: place < BOUND ? { card, medicineImageUrl: ['/papers/copy.svg'], paymentImageUrl: ['/papers/permit.svg'], bindTime: time } : undefined,
  }
}

export const patients = records(() => names.map(seeded))
const added = records(() => ({ count: 0 }))

export const newTest = (test: Omit<Test, 'id' | 'createTime'>): Test => ({ ...test, id: testId(1_000 + ++added.current.count), createTime: now() })

/**
 * The test decides on the card, whatever `cardId` the particulars bring. The length is read before
 * the push: after sixteen seeds the first newcomer, if positive, gets card number 1016.
 */
export function addPatient(particulars: Omit<Patient, 'tests'>, test: Test) {
  patients.current.push({ ...particulars, tests: [test], cardId: test.inspectResult === POSITIVE ? cardId(1_000 + patients.current.length) : undefined })
}

export const patientsOf = ({ id }: Plan) => patients.current.filter(({ planId }) => planId === id)

/** Each test uses up one set of consumables. */
export function countsOfPatrol(plan: Plan) {
  // A patient counts as positive by his card, so a later negative recheck doesn't lower the
  // number. The signed-out patrol with four seeded patients yields two positive and none bound.
  const all = patientsOf(plan)
  return {
    patientCount: all.length,
    positiveCount: all.filter(patient => patient.cardId).length,
    bindReCheckCardCount: all.filter(patient => patient.binding).length,
    consumableCount: all.length,
  }
}

/**
 * The counts are copied when the report is made; patients added afterwards don't change it.
 */
const seededReport = (plan: Plan): DailyReport => ({ ...countsOfPatrol(plan), imageUrl: ['/papers/copy.svg'], remark: '阳性患者已约两周后复检。' })

/** By plan. */
export const dailyReports = records(() => new Map(patrolsIn(SignStatus.reported).map(plan => [plan.id, seededReport(plan)])))
