import type { CalendarProps, PickerProps } from 'vant'
import type { ColumnKind, DateKind, DateLimits } from './dateColumns'

/** The date-time picker of a field. The screen opens it by `isshow`, and writes the choice where it belongs in `confirm`. */
export type PickerOption = AnyPickerOption &
  (
    | { type: Exclude<DateKind, 'time'>; confirm?: (chosen: Date) => StaysOpen }
    /** The time of day, as "HH:mm". */
    | { type: 'time'; confirm?: (chosen: string) => StaysOpen }
  )

/** True keeps the popup open. */
type StaysOpen = boolean | void

interface AnyPickerOption extends DateLimits {
  isshow?: boolean
  /** What the picker opens on; now, when absent. */
  default?: Date
  title?: string
  confirmButtonText?: string
  cancelButtonText?: string
  showToolbar?: boolean
  loading?: boolean
  readonly?: boolean
  /** The text that is shown for a value. */
  formatter?: (column: ColumnKind, value: string) => string
  columnsOrder?: ColumnKind[]
  itemHeight?: PickerProps['optionHeight']
  visibleItemCount?: number
  /** How long a column goes on turning after a swipe. */
  swipeDuration?: number
  cancel?: () => void
  change?: (notice: unknown) => void
}

export const defaultPickerOption = () => ({
  confirmButtonText: '确认',
  cancelButtonText: '取消',
  minDate: new Date(2018, 0, 1),
  maxDate: new Date(2050, 10, 1),
  default: new Date(),
})

/** These are passed to the UI library's calendar. */
export const calendarKeys = [
  'title', 'color', 'minDate', 'maxDate', 'defaultDate', 'rowHeight', 'formatter', 'poppable', 'lazyRender', 'showMark', 'showTitle',
  'showSubtitle', 'showConfirm', 'readonly', 'confirmText', 'confirmDisabledText', 'firstDayOfWeek', 'position', 'round',
  'closeOnPopstate', 'closeOnClickOverlay', 'safeAreaInsetBottom', 'allowSameDay',
] as const satisfies (keyof CalendarProps)[]

/** The calendar of a field, opened and answered like its picker. */
export type CalendarOption = AnyCalendarOption &
  (
    | { type?: 'single'; select?: (day: Date) => void; confirm?: (day: Date) => StaysOpen }
    | { type: 'multiple' | 'range'; select?: (days: Date[]) => void; confirm?: (days: Date[]) => StaysOpen }
  )

type AnyCalendarOption = { [Key in (typeof calendarKeys)[number]]?: CalendarProps[Key] } & {
  isshow?: boolean
  /** Where the popup is mounted; in its page, when absent. */
  getContainer?: string | HTMLElement
  /** Most days in a range. */
  maxRange?: number
  /** What the user is told when a range exceeds that. */
  rangePrompt?: string
  isshowtitle?: boolean
  isshowfooter?: boolean
  isshowtopinfo?: boolean
  isshowbottominfo?: boolean
  unselect?: (day: Date) => void
  open?: () => void
  opened?: () => void
  close?: () => void
  closed?: () => void
  monthShow?: (notice: unknown) => void
}

export const defaultCalendarOption = () =>
  ({ type: 'single', title: '日期选择', color: '#ee0a24', defaultDate: null, confirmText: '确定', confirmDisabledText: '确定' }) as const
