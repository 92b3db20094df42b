import dayjs from 'dayjs'
import { reactive, type Ref } from 'vue'
import { Format_Date, formatDate } from '@/core/values/dates'
import type { PickerOption } from './popups'

/** The wheels for a day of a paper, written as "2026-03-05". `pick` opens them on the given day, or on today if there is none. */
export function useDayPicker(day: Ref<string>) {
  const picker = reactive<PickerOption>({
    type: 'date',
    title: '选择年月日',
    minDate: new Date(2020, 0, 1),
    maxDate: new Date(2999, 10, 1),
    confirm: (chosen: Date) => void (day.value = formatDate(chosen, Format_Date)),
  })

  function pick(from: string) {
    picker.default = dayjs(from || undefined).toDate()
    picker.isshow = true
  }

  return { picker, pick }
}
