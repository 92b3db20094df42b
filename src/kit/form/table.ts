import type { TextFieldItem } from './items'

export type TableColumnItem<R extends object = Record<string, unknown>> = ShownColumn<R> | EditedColumn<R>

interface AnyColumn<R extends object> {
  /** The key of the value in each row; also the name of the column's slot. */
  key: keyof R & string
  label?: string
  width?: string
  /** It is called without a row for the column's head. */
  isshow?: boolean | ((column: TableColumnItem<R>, row?: R) => boolean)
  /** The class of the head's text. */
  headclassname?: string | ((column: TableColumnItem<R>, index: number) => string)
}

interface ShownColumn<R extends object> extends AnyColumn<R> {
  type?: undefined
  getVal?: (row: R, column: TableColumnItem<R>) => unknown
}

interface EditedColumn<R extends object> extends AnyColumn<R> {
  type: TextFieldItem['type']
  fieldoption?: Partial<Omit<TextFieldItem<R>, 'field'>>
}
